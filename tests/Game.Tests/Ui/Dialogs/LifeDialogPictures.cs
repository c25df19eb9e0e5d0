/*
 * Saves pictures of the settings, the warnings and the dialogs at the end of a life for somebody
 * to look at; nothing is asserted about them. Each method puts the game into the state it needs,
 * opens a window without awaiting it, runs the world until the window has settled and saves the
 * frame. The file names are built from the arguments of the case, so the cases don't overwrite one
 * another.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Ui.Dialogs;

/// <summary>The settings, and the dialogs round the end of a life, over the main screen.</summary>
[Trait("Category", "Pictures")]
public sealed class LifeDialogPictures : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("settings")]
    [InlineData("languages")]
    [InlineData("name")]
    [InlineData("money")]
    [InlineData("health")]
    [InlineData("collapse")]
    [InlineData("joy")]
    [InlineData("question")]
    [InlineData("de")]
    [InlineData("hi")]
    [InlineData("ja")]
    public void Player(string kind)
    {
        var services = game.Context.Services;
        switch (kind)
        {
            case "settings":
                services.Sound.SetMute(true);
                services.SettingsWindow.Show();
                break;
            case "languages":
                services.ChangeLanguage.Show(game.Context.StaticData.GeneralSettings.languages, "English").Forget();
                break;
            case "name":
                game.Api.Ui.ShowNameChangeView();
                // The field needs half a second to appear before it can take the typed letters.
                game.World.Run(0.5);
                game.World.Type("Ada Lov");
                game.World.Run(0.25);
                break;
            case "money":
                services.Warnings.ShowAdShopWarning(Text("character_stat_money_zero"), messenger: Messenger.Robin).Forget();
                break;
            case "health" or "collapse":
                (game.Context.DynamicData.Health.IsWarning, game.Context.DynamicData.Health.LastLowPoint) = (true, kind == "health" ? 30 : 1);
                game.Context.DynamicData.Health.Value.Value = 1;
                services.Warnings.TryShowLowJoyHealthWarning(PropertyType.Health).Forget();
                break;
            case "joy":
                (game.Context.DynamicData.Joy.IsWarning, game.Context.DynamicData.Joy.LastLowPoint) = (true, 30);
                game.Context.DynamicData.Joy.Value.Value = 20;
                services.Warnings.TryShowLowJoyHealthWarning(PropertyType.Joy).Forget();
                break;
            case "question":
                game.Api.Ui.AskToEndLife().Forget();
                break;
            // The remaining kinds are language codes. The language is changed before the settings
            // are shown, so the window is built with the new texts.
            default:
                game.Api.ChangeLocalization(kind);
                services.SettingsWindow.Show();
                break;
        }

        game.World.Run(1);
        game.World.Save($"life-{kind}");
    }

    [Theory]
    [InlineData(DeathType.Health)]
    [InlineData(DeathType.Joy)]
    public void Collapse(DeathType type)
    {
        // The same dialog is offered four times in one life, with a picture of each round, so
        // differences between a first and a later offer can be seen. It is hidden by force before
        // the next round, since nobody answers it.
        for (var time = 1; time <= 4; time++)
        {
            game.Context.Services.ReanimationDialog.Show(new() { Type = type }).Forget();
            game.World.Run(2.7);
            game.World.Save($"life-chance-{type}-{time}");
            game.Context.Services.ReanimationDialog.ForceHide();
        }
    }

    [Theory]
    [InlineData("relation_5")]
    [InlineData("")]
    public void Farewell(string relation)
    {
        game.Context.DynamicData.PlayerInfo.Age = 70;
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, relation);
        game.Context.Services.Trigger.Invoke("story_gift_roof", true);
        game.Api.Ui.ShowDeathView().Forget();
        // The five pictures follow the farewell as it plays, from 1.9 to 9.5 seconds after its
        // start. An empty relation gives names with two hyphens, such as life-farewell--1.
        for (var moment = 1; moment <= 5; moment++)
        {
            game.World.Run(1.9);
            game.World.Save($"life-farewell-{relation}-{moment}");
        }
    }

    [Theory]
    [InlineData(DeathType.Health)]
    [InlineData(DeathType.Joy)]
    [InlineData(DeathType.Age)]
    [InlineData(DeathType.Manual)]
    public void End(DeathType type)
    {
        // A death of old age gets a full life behind it, with a home, a vehicle, a partner and
        // some deeds, so that the final screen has something to tell. The other kinds show how it
        // looks with little or nothing.
        if (type == DeathType.Age)
        {
            game.Context.DynamicData.PlayerInfo.Age = 70;
            var things = game.Context.Services.Environment;
            things.ChangeProperty(PropertyType.Home, "home_7");
            things.ChangeProperty(PropertyType.Transport, "transport_8");
            things.ChangeProperty(PropertyType.Relations, "relation_5");
            foreach (var deed in new[] { "story_piano_signed", "story_toaster_owed", "story_gift_house" })
                game.Context.Services.Trigger.Invoke(deed, true);
            game.Context.Services.PlayerInfo.AddAdditionalLifeTime(-14);
        }

        if (type == DeathType.Health)
            game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_1");
        game.Context.Services.ReanimationDialog.Show(new() { Type = type }).Forget();
        game.World.Run(2.7);
        game.World.Save($"life-chance-{type}");
        // The offer of another chance has to be out of the way before the death view is opened, or
        // it could still be in the second picture.
        game.Context.Services.ReanimationDialog.ForceHide();

        // The death is entered in the statistics before the view is shown, so the view can find it
        // there.
        game.Context.Services.Statistic.Death(type);
        game.Api.Ui.ShowDeathView().Forget();
        game.World.Run(1);
        // The farewell lies over the final page and would take several seconds to play, so it is
        // switched off to picture the page itself.
        game.World.Registry.Find<Farewell>()!.Object.SetActive(false);
        game.World.Save($"life-end-{type}");
    }
}
