/*
 * Drives the settings window of a whole game that keeps its data in a temporary folder. The
 * constructor starts the game and opens the window, so each test begins with the settings on
 * screen. Open, Reopen and Choose do the tapping and let enough time pass for windows to change.
 * One test replaces the game with a second one on the same folder, which is why the helpers go
 * through the game field each time.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Services;

namespace Tovlin.Game.Tests.Ui.Settings;

/// <summary>Uses the settings as players do, from the gear on the main screen on.</summary>
public sealed class SettingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
    private WholeGame game;

    public SettingsTests()
    {
        game = new WholeGame(folder).UntilReady();
        Open();
    }

    /// <summary>
    /// Looked up again on each use, because the window of a replaced game would be the wrong one.
    /// </summary>
    private SettingsWindowView View =>
        (SettingsWindowView)game.World.Root.Find("Scene/Layers/OverTopBar/SettingsWindowView")!.Get<SettingsWindowView>()!;

    /// <summary>
    /// The game ends before its folder is deleted, as it works with the files in there.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Settings_apply_at_once_and_are_saved()
    {
        // The constructor opened the window on a machine without vibration, where the Haptic
        // switch is hidden and couldn't be tapped.
        Reopen();
        game.World.Tap("SettingsWindowView/Sound");
        game.World.Tap("SettingsWindowView/Music");
        game.World.Tap("SettingsWindowView/Haptic");
        // The second tap undoes the first, so Haptic ends unmuted while the two switches tapped
        // once end muted.
        game.World.Tap("SettingsWindowView/Haptic");
        Choose("Deutsch");
        Check();

        game.World.Life.Quit();
        game.Dispose();
        // The new game shares only the folder with the old one, so the second Check passes only if
        // the choices were saved.
        game = new WholeGame(folder).UntilReady();
        Open();
        Check();

        void Check()
        {
            var settings = game.Context.Events.Settings;
            Assert.Equal(
                (true, true, false), (settings.MuteSound.CurrentValue, settings.MuteMusic.CurrentValue, settings.MuteHaptic.Value));
            Assert.Equal([View.ToggleCross, View.ToggleCross, View.ToggleCheck],
                [View.Sound.Face.Sprite, View.Music.Face.Sprite, View.Haptic.Face.Sprite]);

            // The open window has the new language, and so has the main screen behind it.
            Assert.Equal("Deutsch", View.Language.Label!.Text);
            var texts = game.World.Registry.FindAll<Label>().Select(label => label.Text).ToHashSet();
            // The first set must be contained in the second; further labels are allowed.
            Assert.Superset(new HashSet<string> { "Einstellungen", "Töne", "Arbeit" }, texts);
        }
    }

    [Fact]
    public void Settings_that_the_device_does_not_support_are_hidden()
    {
        Assert.Equal((false, false), Shown());
        game.World.Outside.Notifications = new LocalNotifications { IsShown = true };
        Reopen();
        Assert.Equal((true, true), Shown());

        (bool, bool) Shown() => (View.Haptic.Object.IsActive, View.Notification.Object.IsActive);
    }

    /// <summary>
    /// The newline in the second case confirms by itself, so no button is tapped, and the spaces
    /// around the name are cut off. "Bartholomew the Great" is cut to its first 14 characters.
    /// Blank names and dialogs left without confirming keep "Felix Crumb".
    /// </summary>
    [Theory]
    [InlineData("Ada", "Confirm", "Ada")]
    [InlineData("  Ada\n", "", "Ada")]
    [InlineData("Bartholomew the Great", "Confirm", "Bartholomew th")]
    [InlineData("   ", "Confirm", "Felix Crumb")]
    [InlineData("", "Confirm", "Felix Crumb")]
    [InlineData("Ada", "CloseButton", "Felix Crumb")]
    [InlineData("Ada", "(beside)", "Felix Crumb")]
    public void A_new_name_is_used_only_if_it_is_not_empty_and_confirmed(string typed, string button, string name)
    {
        game.Api.Ui.ShowNameChangeView();
        game.World.Run(1.5);
        game.World.Type(typed);
        if (button == "(beside)")
            game.World.TapAt(new(0, -900));
        else if (button.Length > 0)
            game.World.Tap("InputFieldDialog/" + button);
        game.World.Run(0.5);
        Assert.Equal(name, game.Context.DynamicData.PlayerInfo.Name);
        Assert.Equal(TovlinViewType.SettingsWindowView, game.Api.Ui.Current);
    }

    [Fact]
    public void Every_language_can_be_chosen_and_closing_the_list_keeps_the_old_one()
    {
        // The open list puts another font in the first fallback, so Escape has to bring back the
        // font as well as the language.
        var font = game.World.Fonts.Fallbacks[0];
        game.World.Tap("SettingsWindowView/Language");
        game.World.Run(0.5);
        Assert.NotSame(font, game.World.Fonts.Fallbacks[0]);
        game.World.Strike(Key.Escape);
        game.World.Run(0.5);
        Assert.Equal((font, "English"), (game.World.Fonts.Fallbacks[0], View.Language.Label!.Text));

        // Choosing a name switches to the language that has this name.
        foreach (var name in game.Context.StaticData.GeneralSettings.languages.Keys)
        {
            Choose(name);
            Assert.Equal(name, View.Language.Label!.Text);
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Five taps 1.2 seconds apart show that the number alone isn't enough, and two quick ones that
    /// the speed alone isn't either.
    /// </summary>
    [Theory]
    [InlineData(0.2, 3, true)]
    [InlineData(1.2, 5, false)]
    [InlineData(0.2, 2, false)]
    public void Three_quick_taps_show_the_ids_for_the_support_team(double pause, int taps, bool isShown)
    {
        for (var tap = 0; tap < taps; tap++)
        {
            game.World.Tap("SettingsWindowView/UserInfoTapArea");
            game.World.Run(pause);
        }

        Assert.Equal(isShown, View.UserInfoText.Object.IsActive && View.UserInfoText.Text.StartsWith("UID: ", StringComparison.Ordinal));
    }

    /// <summary>Opens the settings again, on a machine that can vibrate.</summary>
    private void Reopen()
    {
        game.World.Strike(Key.Escape);
        game.World.Run(1);
        // Set while the window is closed, so that Open shows it with vibration available.
        game.World.Outside.Haptics = new NoHaptics { IsThere = true };
        Open();
    }

    private void Open()
    {
        game.World.Tap("TopBar/Settings");
        game.World.Run(1);
    }

    private void Choose(string language)
    {
        game.World.Tap("SettingsWindowView/Language");
        game.World.Run(0.5);
        // The settings behind the list also display the current language, so its name can occur
        // twice. Last takes the later match.
        game.World.Tap(game.World.Registry.FindAll<UIButton>().Last(b => b.Label?.Text == language).Object);
        game.World.WaitFor(() => game.Context.DynamicData.UI.CurrentOpenViewCell.Value.Equals(TovlinViewType.SettingsWindowView), 2);
        game.World.Run(0.5);
    }
}
