/*
 * Keeps the room alive with a loop that runs until the view is gone: a random pause, a wait for
 * quiet, then one pastime. PlayPastime picks by weight among the pastimes whose circumstances
 * IsTrue confirms, and PictureOf turns what a person holds into a picture. The same IsQuiet test
 * that lets a pastime begin also cuts it short. Bind starts the loop without awaiting it, once for
 * each new view.
 */
namespace Tovlin.Screens.Main;

/// <content>What the hero and his partner do in the room while nothing else happens.</content>
public sealed partial class MainScreenService
{
    private const float ShortestPause = 5;
    private const float LongestPause = 8;

    private Pastime? _lastPastime;

    /// <summary>Plays pastimes, with pauses, as long as the main screen exists.</summary>
    private async Task RunPastimes(MainScreenView view)
    {
        while (view.Exists())
        {
            // The bounds are multiplied by 1000 for the delay, so a drawn 6.5 waits 6500.
            await Flow.Delay(1000 * World.Current.Tweens.Chance.Between(ShortestPause, LongestPause));
            // The view is tested first, so its removal ends this wait too; the test after the loop
            // then prevents playing on it.
            while (view.Exists() && (!IsQuiet() || view.MainSceneContent.Clothes.Animation.IsReacting))
                await Flow.Delay(1000);
            if (view.Exists())
                await PlayPastime(view.MainSceneContent);
        }
    }

    /// <summary>Whether the player sees the room and nothing else happens there: no one speaks, visits or explains anything.</summary>
    private bool IsQuiet() => _ui.IsMainScreen && _dynamicData is { Ftue.Completed: true, Cycle.Work: true } && !_api.IsCalendarStanding
        && _dynamicData.Character is { IsPhraseInProcess.Value: false, HasNews: false }
        && _dynamicData.UI.TapFinger is not { Object.ActiveSelf: true };

    /// <summary>Plays a random pastime. Ends when the hero has finished it, or when something else happens and he stops.</summary>
    private async Task PlayPastime(MainSceneContent stage)
    {
        // An empty When list passes TrueForAll, so such a pastime fits at any time. A null pick
        // leaves _lastPastime as it was, and that pastime stays barred until another one has
        // played.
        var pastime = TwGeneral.GetRandomByWeight(
            HeroLooks.Loaded.Pastimes.FindAll(other => other != _lastPastime && other.When.TrueForAll(IsTrue)),
            other => other.Weight,
            World.Current.Tweens.Chance);
        if (pastime is null)
            return;
        _lastPastime = pastime;
        if (pastime.Partner.IsValid() && IsTrue(Circumstance.Together))
            _api.Services.RelationAnimation.Do(stage.Relations, pastime.Partner, PictureOf(pastime.PartnerHolds));
        if (pastime.Hero.IsNullOrEmpty())
            return;
        _api.Services.DaskAnimationService.Do(stage.Clothes, pastime.Hero, PictureOf(pastime.HeroHolds));
        var figure = stage.Clothes.Animation.Skeleton;
        var move = figure.Current();
        var isTaken = pastime.HeroHolds == nameof(PropertyType.Work);
        stage.Keepsake.Thing.Object.SetActive(!isTaken);
        // The wait ends when the figure has changed its move or the room is no longer quiet. If
        // the move is still the same afterwards, the pastime was interrupted and must be stopped
        // here; otherwise another move has replaced it, and Stop would cut that one off.
        await Flow.Until(() => figure.Current() != move || !IsQuiet());
        stage.Keepsake.Thing.Object.SetActive(true);
        if (figure.Current() == move)
            _api.Services.DaskAnimationService.Stop(stage.Clothes);
    }

    /// <summary>
    /// Well and Alone are worked out from other cases. A happy hero who is neither ill nor short of
    /// income is both Glad and Well; a neutral one is only Well.
    /// </summary>
    private bool IsTrue(Circumstance circumstance)
    {
        var mood = _dynamicData.PlayerInfo.CurrentEmotion.Value;
        return circumstance switch
        {
            Circumstance.Well => !IsTrue(Circumstance.Sad) && !IsTrue(Circumstance.Ill) && !IsTrue(Circumstance.Poor),
            Circumstance.Glad => mood == Emotion.Happy,
            Circumstance.Sad => mood == Emotion.Sad,
            Circumstance.Ill => _api.Services.PlayerInfo.IsIll,
            Circumstance.Poor => _api.Services.Income.IsRunningOut,
            Circumstance.Together => Current(PropertyType.Relations).IsValid(),
            Circumstance.Alone => !IsTrue(Circumstance.Together),
            Circumstance.Employed => _dynamicData.Work.HasWork,
            Circumstance.Driver => Current(PropertyType.Transport).IsValid(),
            _ => false,
        };
    }

    /// <summary>
    /// A name of a property type gives the picture of what the hero has now; other text is used as
    /// it stands. TryParse respects case and also accepts numbers, so a digit string counts as a
    /// type.
    /// </summary>
    private string PictureOf(string thing) =>
        thing.Length == 0 ? ""
        : Enum.TryParse<PropertyType>(thing, out var type)
            ? PictureKeys.AddressOf(_api.Services.TypedPrototypeProvider.GetCurrentPrototype(type)?.Key ?? "")
        : thing;
}
