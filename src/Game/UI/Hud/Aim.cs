/*
 * Projects points from a helper scene object through the battle camera to place two arcs, with a
 * mark midway between them. Init has to supply the canvas rectangle and the helper before the
 * first update. UpdateComponent puts the helper at the target's position and heading, then passes
 * one cooldown value to UpdateArc, UpdateCrosshairs and UpdateAimCircle, so that arcs, marks and
 * circle react to a shot together. The root of the marks is centred after both arcs have moved,
 * and reloading is drawn last. While the crosshair is hidden, these steps are skipped and their
 * last values stay.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>
/// The crosshair: two arcs that show the weapon's cone at its range, a mark between them, and the progress of aiming
/// and reloading.
/// </summary>
public sealed class Aim : GameScreenComponent
{
    /// <summary>Half of the angle between the arcs in the tutorial.</summary>
    private const float TutorialAngle = 5;
    /// <summary>
    /// Share of the marks' scale that a full cooldown removes: 1 - 0.4 * 1 = 0.6 right after a
    /// shot, and back to 1 when the cooldown reaches 0.
    /// </summary>
    private const float Recoil = 0.4f;

    public sealed class Arc
    {
        public UiRect root = null!;
        public Image fill = null!;

        /// <summary>
        /// Carried from one update to the next by Ease.Damp. Each arc needs its own, or the
        /// movement of one would disturb the other.
        /// </summary>
        internal Vector2 smoothVelocity;
    }

    [Authored]
    private FadeGroup _fadeGroup = null!;

    /// <summary>Minimum angle in degrees between an arc and the centre.</summary>
    [Authored]
    private float _minArcAngle = 5;

    [Authored]
    private Arc _leftArc = new();

    [Authored]
    private Arc _rightArc = new();

    /// <summary>
    /// Maximum height as a fraction of the view above its centre, because the weapon's range can exceed the visible
    /// area.
    /// </summary>
    [Authored]
    private float _highest = 0.5f;

    /// <summary>Colour of the arcs while a target is between them.</summary>
    [Authored]
    private Color _targetColor = Color.White;

    /// <summary>
    /// Used only by updates that aren't immediate; an immediate one puts the arc straight on its
    /// goal.
    /// </summary>
    [Authored]
    private float _arcsSmoothTime = 0.1f;

    [Authored]
    private float _arcsSmoothMaxSpeed = 1000;

    [Authored]
    private SceneObject _dotCrosshair = null!;

    [Authored]
    private SceneObject _multipleDotsCrosshair = null!;

    [Authored]
    private SceneObject _fillCircleCrosshair = null!;

    [Authored]
    private SceneObject _angleCrosshair = null!;

    [Authored]
    private UiRect _aimRectTransform = null!;

    [Authored]
    private Image _aimCircleFill = null!;

    [Authored]
    private float _aimCircleSmoothTime = 0.1f;

    [Authored]
    private float _aimCircleSmoothMaxSpeed = 10;

    /// <summary>Parent of the marks, midway between the arcs.</summary>
    [Authored]
    private UiRect _crosshairRoot = null!;

    [Authored]
    private UiRect _reloadIcon = null!;

    [Authored]
    private Image _reloadProgressBack = null!;

    [Authored]
    private Image _reloadProgressFill = null!;

    /// <summary>
    /// Its size converts fractions of the view into anchored positions.
    /// </summary>
    private UiRect _canvasRectTransform = null!;
    /// <summary>
    /// A movable point of reference: it is turned to a direction, and ToWorld then gives the point
    /// at a distance in front of it.
    /// </summary>
    private SceneObject _helper = null!;
    private float _aimCircleSmoothVelocity;

    public override void Init(Camera gameCamera, UiRect rectTransform, SceneObject helper)
    {
        // Both references are stored before the parameterless Init runs, so they are already set
        // if it needs them.
        _canvasRectTransform = rectTransform;
        _helper = helper;
        Init();
    }

    /// <summary>
    /// Passing true makes the arcs jump to their goals instead of gliding from where they were when
    /// the screen was last open.
    /// </summary>
    public override void OnScreenEnable(Character? target) => UpdateComponent(target, true);

    public override void UpdateComponent(Character? target, bool immediately)
    {
        // The null-forgiving uses of target below rely on this test: isShown can be true only if
        // the target exists.
        bool isShown =
            BattleManager.Instance is { IsLocalPlayerAlive: true, IsGameFinished: false }
            && target.Exists()
            && CanFire(target);
        _fadeGroup.SetActive(isShown, immediately);
        if (!isShown || BattleCamera is not { } camera)
            return;
        // For a spectator the heading is the character's own rotation, otherwise it is the
        // direction held in its input.
        float direction = LocalSettings.Instance.IsSpectator
            ? target!.Object.Angles.Y
            : target!.input.Direction;
        // UpdateArc only turns the helper, so the position has to be set before either arc is
        // computed.
        _helper.Position = target.Object.Position;
        _helper.Angles = new(0, direction, 0);
        if (target.weapon.sync.currentMainWeapon.OrNull() is { } weapon)
        {
            AbstractWeaponSettings? settings = weapon.GetSettings(target);
            AimWeaponSettings? aim = settings?.aimSettings.OrNull();
            // Comes before GetCooldown, which reads CurrentFireCooldown; keep this order.
            weapon.UpdateFireCooldown();
            float cooldown = GetCooldown(weapon, target);
            // Without aim settings the arcs are hidden, but UpdateArc still moves them, because
            // the mark takes its place from their positions.
            _leftArc.root.Object.IsActive = _rightArc.root.Object.IsActive = aim != null;
            UpdateArc(camera, target, direction, weapon, aim, _leftArc, -1, cooldown, immediately);
            UpdateArc(camera, target, direction, weapon, aim, _rightArc, 1, cooldown, immediately);
            UpdateCrosshairs(target, weapon, cooldown);
            UpdateAimCircle(target, weapon, aim, cooldown);
        }
        else
            UpdateCrosshairs(target, null, 0);
        // Has to follow both UpdateArc calls. Arcs at x = -120 and x = 80 put the mark at -20.
        // Without a weapon the arcs aren't moved, so the mark keeps its place too.
        _crosshairRoot.AnchoredPosition =
            (_leftArc.root.AnchoredPosition + _rightArc.root.AnchoredPosition) / 2;
        CheckReloading(target);
    }

    /// <summary>
    /// A character on foot passes. One with a controllable must be inside the vehicle, and the seat
    /// must either allow the current weapon or ask for a crosshair regardless.
    /// </summary>
    private static bool CanFire(Character target)
    {
        if (target.CurrentControllable.OrNull() is not { } seat)
            return true;
        return target.IsInsideVehicle()
            && (seat.CanUseWeapon(target.weapon.CurrentFireWeapon) || seat.AlwaysShowCrosshair);
    }

    /// <summary>1 right after a shot, decreasing to 0.</summary>
    private static float GetCooldown(AbstractWeapon weapon, Character owner)
    {
        // The test keeps a zero, negative, infinite or NaN duration out of the division and
        // reports no cooldown instead. A current value of 0.5 out of 2 gives 0.25.
        float whole = weapon.GetFireCooldown(owner);
        return float.IsFinite(whole) && whole > 0 ? Math.Clamp(weapon.CurrentFireCooldown / whole, 0, 1) : 0;
    }

    private void UpdateArc(
        Camera camera,
        Character target,
        float targetDirection,
        AbstractWeapon weapon,
        AimWeaponSettings? aimSettings,
        Arc arc,
        float arcDirection,
        float cooldown,
        bool immediately
    )
    {
        // The cone's height serves as the range. A weapon without aim settings uses its default
        // crosshair distance, and the range modifier scales either one.
        float reach =
            (aimSettings?.viewCone.Height ?? weapon.DefaultCrosshairDistance)
            * target.modificators.FireRangeMult;
        Vector3 ahead = new(0, 0, reach);
        float angle = BattleManager.IsTutorial ? TutorialAngle : GetArcAngle(target, weapon);
        // The sign picks the side: with a heading of 90 and an angle of 5, the left arc looks
        // along 85 and the right one along 95. Only the X of the projected point is used;
        // subtracting 0.5 measures it from the centre of the view.
        _helper.Angles = new(0, targetDirection + arcDirection * angle, 0);
        float x = camera.ToView(_helper.ToWorld(ahead)).X - 0.5f;
        // The heading is restored before ToWorld is used for the height, so that point lies
        // straight ahead and not on the arc's side.
        _helper.Angles = new(0, targetDirection, 0);
        bool hasTarget = target.aim.sync.aimTarget.Exists();
        // The side doesn't enter into this point, so both arcs aim for the same height: that of
        // the target, or of the end of the range if there is none.
        Vector3 point = hasTarget ? target.aim.AimTarget : _helper.ToWorld(ahead);
        // Only the upper side is limited. A point projected to 1.3 is 0.8 above the centre and is
        // lowered to _highest, 0.5 by default.
        float y = MathF.Min(camera.ToView(point).Y - 0.5f, _highest);

        // Squaring makes the arc refill slowly at first and faster towards the end: empty at a
        // cooldown of 1, a quarter full at 0.5, full at 0.
        arc.fill.FillAmount = (1 - cooldown) * (1 - cooldown);
        arc.fill.Color = (hasTarget ? _targetColor : Color.White).WithAlpha(arc.fill.Color.A);
        // Turns the fraction into canvas units: an x of 0.1 on a canvas 1920 wide is 192 from the
        // centre.
        Vector2 goal = _canvasRectTransform.Rect.Size * new Vector2(x, y);
        arc.root.AnchoredPosition = immediately
            ? goal
            : Ease.Damp(
                arc.root.AnchoredPosition,
                goal,
                ref arc.smoothVelocity,
                _arcsSmoothTime,
                _arcsSmoothMaxSpeed,
                Clock.Delta
            );
    }

    /// <summary>
    /// Multiplies the gun's horizontal cone angle by the accuracy and settings factors, but never
    /// returns less than _minArcAngle. With a minimum of 5, 1.2 * 0.5 * 10 gives 6, while 1 * 0.5 *
    /// 8 = 4 is raised to 5. Weapons that aren't projectile weapons get the minimum.
    /// </summary>
    private float GetArcAngle(Character target, AbstractWeapon weapon)
    {
        if (weapon is not ProjectileWeapon gun)
            return _minArcAngle;
        float accuracy = target.modificators.AccuracyMult;
        // The factor for the weapon's class is applied on top of the general accuracy factor and
        // doesn't replace it.
        if (
            target.modificators.accuracyMultsByHeroClass.TryGetValue(
                weapon.Class.value,
                out ModifiedValue? own
            )
        )
            accuracy *= own.Get(1);
        if (target.buffLogic.Exists())
            accuracy *= target.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.FireConeMultiplier);
        // If the settings aren't those of a projectile weapon, the factor of 1 leaves the cone
        // unchanged.
        float posture = (gun.GetSettings(target) as ProjectileWeaponSettings)?.fireConeHorizontalAngleMult
            ?? 1;
        return MathF.Max(_minArcAngle, accuracy * posture * gun.FireCone.HorizontalAngle);
    }

    private void UpdateCrosshairs(Character target, AbstractWeapon? weapon, float cooldown)
    {
        // Null matches none of the comparisons below, so having no weapon or reloading turns every
        // mark off. This leaves room for the reload icon.
        AbstractWeapon.CrosshairVisualType? type =
            weapon == null || target.reload.OrNull() is { sync.isReloading: true }
                ? null
                : weapon.CrosshairType;
        _dotCrosshair.IsActive = type == AbstractWeapon.CrosshairVisualType.Dot;
        _multipleDotsCrosshair.IsActive = type == AbstractWeapon.CrosshairVisualType.MultipleDots;
        _fillCircleCrosshair.IsActive =
            type
                is AbstractWeapon.CrosshairVisualType.FillCircle
                    or AbstractWeapon.CrosshairVisualType.FillCircle2;
        _angleCrosshair.IsActive = type == AbstractWeapon.CrosshairVisualType.Angle;
        float pulse = 1 - Recoil * cooldown;
        _dotCrosshair.LocalScale =
            _multipleDotsCrosshair.LocalScale =
            _fillCircleCrosshair.LocalScale =
            _aimRectTransform.Object.LocalScale =
                new(pulse, pulse, 1);
    }

    /// <summary>
    /// Chooses a goal between 0 and 1 by crosshair type and eases the fill towards it; a null goal
    /// hides the circle.
    /// </summary>
    private void UpdateAimCircle(
        Character target,
        AbstractWeapon weapon,
        AimWeaponSettings? aim,
        float cooldown
    )
    {
        // FillCircle takes the smaller value, so a shot empties a fully aimed circle: progress 1
        // with a cooldown of 0.75 gives 0.25. FillCircle2 divides the time aimed by the time
        // required, 0.3 of 1.2 giving 0.25, and uses 0 when no positive time is set, which avoids
        // dividing by zero.
        float? goal = weapon.CrosshairType switch
        {
            AbstractWeapon.CrosshairVisualType.FillCircle => MathF.Min(
                target.aim.sync.aimProgress,
                1 - cooldown
            ),
            AbstractWeapon.CrosshairVisualType.FillCircle2 => aim is { aimedWaitTime: > 0 }
                ? Math.Clamp(target.aim.sync.aimedTime / aim.aimedWaitTime, 0, 1)
                : 0,
            _ => null,
        };
        _aimCircleFill.Object.IsActive = goal != null;
        if (goal is { } to)
            _aimCircleFill.FillAmount = Ease.Damp(
                _aimCircleFill.FillAmount,
                to,
                ref _aimCircleSmoothVelocity,
                _aimCircleSmoothTime,
                _aimCircleSmoothMaxSpeed,
                Clock.Delta
            );
    }

    private void CheckReloading(Character target)
    {
        bool isReloading = !target.IsDead && target.reload.OrNull() is { sync.isReloading: true };
        _reloadIcon.Object.IsActive = isReloading;
        _reloadProgressBack.Object.IsActive = _reloadProgressFill.Object.IsActive = isReloading;
        if (!isReloading)
            return;
        // The reload component is known to exist here, because isReloading can't be true without
        // it.
        float progress = target.reload.Progress;
        // The icon makes one full turn per reload: a progress of 0.25 turns it by -90 degrees.
        _reloadIcon.Object.LocalAngles = new(0, 0, -360 * progress);
        UiRect fill = _reloadProgressFill.Rect;
        // With SizeDelta at zero the bar is exactly as large as the area between its anchors, so
        // moving the right anchor stretches it: 0.4 ends it at 40% of its parent's width.
        fill.AnchorMax = new(progress, 1);
        fill.SizeDelta = default;
    }
}
