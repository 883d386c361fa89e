namespace Game.UI;

public sealed partial class OptionsToggleScrollItemView
{
    /// <summary>A toggle switch with one label, or with a label on each side.</summary>
    public sealed class TumblerSwitch
    {
        public UiRect root = null!;
        public UiRect tumblerRoot = null!;
        public UiRect tumblerImageRoot = null!;

        // Positions of the track, with one label and with two.
        public Vector2 tumblerDefaultPosition;
        public Vector2 tumblerOffsetPosition;
        public Image tumblerImage = null!;
        public Color activeColor = Color.White;
        public Color inactiveColor = Color.White;
        public Color activeLabelColor = Color.White;

        /// <summary>Only the alpha is used.</summary>
        public Color inactiveLabelColor = Color.White;
        public Text nameLabel = null!;
        public Text leftLabel = null!;
        public Text rightLabel = null!;

        private bool _hasSides;

        public void SetActive(bool active) => root.Object.IsActive = active;

        public void SetData(string[] captions, bool isOn, Color? labelColor = null)
        {
            _hasSides = captions.Length > 1;
            nameLabel.IsEnabled = !_hasSides;
            leftLabel.IsEnabled = rightLabel.IsEnabled = _hasSides;
            tumblerRoot.AnchoredPosition = _hasSides ? tumblerOffsetPosition : tumblerDefaultPosition;
            nameLabel.Value = leftLabel.Value = captions[0];
            rightLabel.Value = captions[^1];
            nameLabel.Color = leftLabel.Color = rightLabel.Color = labelColor ?? activeLabelColor;
            tumblerImageRoot.AnchorMin = tumblerImageRoot.AnchorMax = new(0.5f);
            tumblerImageRoot.Size = tumblerRoot.Rect.Size * new Vector2(0.5f, 1);
            Switch(isOn);
        }

        /// <summary>The knob is on the right when the switch is on.</summary>
        public void Switch(bool isOn)
        {
            Color label = nameLabel.Color.WithAlpha(isOn ? 1 : inactiveLabelColor.A);
            if (_hasSides)
                leftLabel.Color = rightLabel.Color = label;
            else
                nameLabel.Color = label;
            // With two labels both positions are active.
            tumblerImage.Color = isOn || _hasSides ? activeColor : inactiveColor;
            tumblerImageRoot.Pivot = new(isOn ? 0 : 1, 0.5f);
            tumblerImageRoot.AnchoredPosition = Vector2.Zero;
        }
    }
}
