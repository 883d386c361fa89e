/*
 * Sorts the components of an object by type in one pass, so that measuring and placing need not
 * search them. UiRect builds it on first use and drops it when the components or the place in the
 * tree change; the fields stay fixed in between. Disabled components are included, so users such
 * as Measure test IsEnabled themselves.
 */
namespace Engine;

/// <summary>The UI components of an object, cached until its components change.</summary>
internal sealed class UiParts
{
    public readonly Canvas? Canvas;
    public readonly CanvasScaler? Scaler;
    public readonly CanvasGroup? Group;
    public readonly Raycaster? Raycaster;
    public readonly Mask? Mask;
    public readonly Layout? Layout;
    public readonly LayoutItem? Item;
    public readonly FitToContent? Fit;
    public readonly TextInput? Input;
    /// <summary>
    /// In component order; unlike the parts above, all of them are kept.
    /// </summary>
    public readonly Graphic[] Graphics = [];

    /// <summary>The component positions its parts by the pointer, which knows only left to right.</summary>
    public readonly bool NeverFlips;

    /// <summary>A component on this object handles pointer events.</summary>
    public readonly bool HasPointerTarget;

    public UiParts(SceneObject o)
    {
        foreach (Component c in o.Components)
        {
            // Tested apart from the switch, which runs a single case: one component can be a
            // pointer target and also fill a field.
            HasPointerTarget |= c is IPointerTarget;
            NeverFlips |= c is Slider or ScrollView { Horizontal: true };
            switch (c)
            {
                case Graphic graphic:
                    Graphics = [.. Graphics, graphic];
                    break;
                case Canvas canvas:
                    // The first component of a type wins; later ones are ignored, here and in the
                    // cases below.
                    Canvas ??= canvas;
                    break;
                case CanvasScaler scaler:
                    Scaler ??= scaler;
                    break;
                case CanvasGroup group:
                    Group ??= group;
                    break;
                case Raycaster raycaster:
                    Raycaster ??= raycaster;
                    break;
                case Mask mask:
                    Mask ??= mask;
                    break;
                case Layout layout:
                    Layout ??= layout;
                    break;
                case LayoutItem item:
                    Item ??= item;
                    break;
                case FitToContent fit:
                    Fit ??= fit;
                    break;
                case TextInput input:
                    Input ??= input;
                    break;
            }
        }
    }

    /// <summary>
    /// UiRect.Place calls this after it has set the new size and before it arranges the children,
    /// also when only the flipping of the children has changed.
    /// </summary>
    public void TellResized()
    {
        foreach (Graphic graphic in Graphics)
            graphic.Resized();
    }
}
