using System.Numerics;
using Engine;
using Game.UI;
using Game.UI.GameScreenComponents;
using Game.UI2;

namespace Game.Tests;

/// <summary>Buttons, virtual sticks and the emoji wheel, used with simulated keys and fingers.</summary>
public sealed class HudControlsTests : BattleScreenTest
{
    /// <summary>The centre of an empty field beside the level.</summary>
    private static readonly Vector3 Middle = new(0, 0, 150);

    [Fact]
    public void Beside_a_friend_at_the_wheel_there_is_a_seat_for_the_hero()
    {
        Game.Character hero = StartAlone();
        Park();
        Game.Character friend = BattleManager.Instance.GetAllies(hero.GetTeamId()).First(c => c != hero);
        friend.Object.Position = Door;
        RunUntil(() => friend.controllable.sync.canEnter, 1);
        friend.controllable.EnterControllable();
        RunUntil(friend.IsInsideVehicle, 4);

        hero.Object.Position = Door;
        ActionButtonsComponent buttons = Hud.ActionButtons!;
        RunUntil(() => buttons.ExtraContextButton!.Enabled, 1);
        Assert.False(buttons.ContextButton!.Enabled);
        Tap(Key.X);
        RunUntil(hero.IsInsideVehicle, 4);
        Assert.IsType<PassengerSeat>(hero.CurrentControllable);
        Run(0.3f);
        Assert.False(buttons.ExtraContextButton!.Enabled);
    }

    [Fact]
    public void The_button_of_the_other_seat_is_dim_while_the_car_is_too_fast()
    {
        Game.Character hero = StartAlone();
        Body body = Park().Get<Body>()!;
        hero.Object.Position = Door;
        RunUntil(() => hero.controllable.sync.canEnter, 1);
        hero.controllable.EnterControllable();
        RunUntil(hero.IsInsideVehicle, 4);
        ActionButton other = Hud.ActionButtons!.SwitchSeatsButton!;
        float Light() => other.Object.Find("Icon")!.Get<Image>()!.Color.A;
        Run(1);
        Assert.True(other.Enabled);
        Assert.Equal(1, Light());
        body.Velocity = new(0, 0, 4);
        Run(0.1f);
        Assert.InRange(Light(), 0.1f, 0.6f);
        Tap(Key.X);
        Assert.IsType<DriverSeat>(hero.CurrentControllable);
        RunUntil(() => Light() == 1, 10);
        Tap(Key.X);
        RunUntil(() => hero.CurrentControllable is PassengerSeat, 1);
    }

    private static Vector3 Door => Middle + new Vector3(-1.7f, 0, 0.2f);

    private static SceneObject Park()
    {
        new SceneObject("Field") { Position = Middle - Vector3.UnitY / 2 }
            .Add<Box>()
            .Size = new(60, 1, 60);
        SceneObject pickup = Assets.Get<SceneObject>("vehicles/Pickup").Clone();
        pickup.Position = Middle + new Vector3(0, 0.3f, 0);
        global::KNet.NetworkEnviroment.World.SpawnObject(pickup, pickup, null);
        global::KNet.NetworkEnviroment.World.Prepare();
        return pickup;
    }

    [Fact]
    public void The_stick_stands_where_the_player_has_put_it()
    {
        StartAlone();
        LocalSettings.Instance.FixedJoystick = true;
        LocalSettings.Instance.UiLayoutData = new()
        {
            isCustom = true,
            joystickPosition = new(400, 400, 1.3f),
        };
        GoOnTo(LevelData.MissionType.Deathmatch);
        for (int visit = 0; visit < 2; visit++)
        {
            UiRect stick = Array.Find(Hud.ScreenJoysticks, s => s.Enabled && !s.IsCameraStick)!.Base;
            Assert.Equal(new(400, 400, 1.3f), HUDScreen.GetPositionAndSize(stick));
            Hud.Disable();
            Hud.Enable();
            Run(0.1f);
        }
    }

    [Fact]
    public void A_finger_on_the_left_of_the_screen_walks_and_a_second_one_changes_nothing()
    {
        Game.Character hero = StartAlone();
        Vector3 start = hero.Object.Position;
        Touch(4, new(240, 240));
        _desktop.Press(0, 4);
        Run(0.1f);
        Touch(4, new(240, 340));
        Run(0.5f);
        Vector3 way = hero.Object.Position - start;
        Assert.True(way.Length() > 1, $"he went {way}");

        Touch(5, new(300, 200));
        _desktop.Press(0, 5);
        Run(0.1f);
        Touch(5, new(300, 100));
        Run(0.3f);
        _desktop.Release(0, 5);
        Vector3 on = hero.Object.Position - start - way;
        Assert.True(Vector3.Dot(Vector3.Normalize(on), Vector3.Normalize(way)) > 0.9f, $"then he went {on}");

        _desktop.Release(0, 4);
        Run(0.5f);
        start = hero.Object.Position;
        Run(0.3f);
        Assert.Equal(0, Vector3.Distance(start, hero.Object.Position), 0.05f);
    }

    [Fact]
    public void Each_finger_turns_the_view_by_its_own_way_and_not_when_it_touches()
    {
        Game.Character hero = StartAlone();
        foreach (Vector2 start in (Vector2[])[new(1100, 300), new(800, 600), new(1400, 200)])
        {
            float before = hero.input.Direction;
            Touch(4, start);
            _desktop.Press(0, 4);
            Run(0.1f);
            Touch(4, start + new Vector2(3, 0));
            Run(0.1f);
            Assert.Equal(before, hero.input.Direction, 0.01f);
            Touch(4, start + new Vector2(100, 0));
            Run(0.1f);
            Assert.Equal(27, hero.input.Direction - before, 0.1f);
            _desktop.Release(0, 4);
            Run(0.1f);
            Assert.Equal(27, hero.input.Direction - before, 0.1f);
        }
    }

    /// <param name="at">In the units of the layout, which is 900 high.</param>
    private void Touch(int finger, Vector2 at) => _desktop.Move(at * _desktop.Size.Y / 900, finger);

    [Fact]
    public void The_sign_under_the_released_pointer_stands_over_the_hero()
    {
        StartAlone();
        EmojiId chosen = Account.Instance.SelectedEmoji[1];
        Sprite sign = EmojiConfig.Instance.GetEmojiSprite(chosen.value)!;
        Assert.DoesNotContain(sign, Signs());

        _desktop.Press(Key.LeftControl);
        PointAt("Say");
        _desktop.Press();
        Run(0.3f);
        PointAt("Sign2");
        Run(0.1f);
        _desktop.Release();
        Run(0.3f);
        _desktop.Release(Key.LeftControl);
        Assert.Contains(sign, Signs());
        RunUntil(() => !Signs().Contains(sign), ChatWheelConfig.Instance.ShowTime + 1);

        void PointAt(string name)
        {
            _desktop.Move(TestDesktop.Middle(Hud.Object.FindBelow(name)!));
            Run(0.06f);
        }

        static IEnumerable<Sprite?> Signs()
        {
            List<Image> images = [];
            Part<CharactersIcons>().Object.GetAll(images, Search.Below);
            return images
                .Where(image => image.Object.GetAbove<CustomCanvasGroup>() is { Alpha: > 0 })
                .Select(image => image.Sprite);
        }
    }

    [Fact]
    public void An_ability_in_place_of_the_second_weapon_has_one_button_with_its_charges()
    {
        Game.Character hero = StartAlone();
        hero.GetHeroData()!.useFirstAbilityInsteadSecondaryWeapon = true;
        Run(0.2f);
        ActionButtonsComponent buttons = Hud.ActionButtons!;
        WeaponAbilityButton button = buttons.WeaponAbilityButton!;
        Assert.Equal(
            (true, false, false),
            (button.Enabled, buttons.FirstAbilityButton!.Enabled, buttons.SwitchWeaponButton!.Enabled)
        );
        AbstractAbility ability = hero.firstAbility.Ability!;
        Assert.Equal(ability.GetActionButtonIcon(), button.Object.FindBelow("Icon")!.Get<Image>()!.Sprite);
        Assert.Equal(ability.StackCount > 1, button.Object.FindBelow("Count")!.Get<Text>()!.IsEnabled);
        Assert.Equal(ability.StackCount > 1, button.Object.FindBelow("Charges")!.Get<Image>()!.IsEnabled);
        Tap(Key.Tab);
        RunUntil(
            () =>
                ability.syncData is { isActive: true } or { hasCooldown: true } or { hasStackCooldown: true },
            1
        );
    }
}
