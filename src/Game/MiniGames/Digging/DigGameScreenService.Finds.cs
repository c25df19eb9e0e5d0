/*
 * Takes an uncovered find to its slot in the goal panel and, if it was the level's last, shows and
 * pays the reward. Collect records the find before any animation; AnimateFinishLevel and then
 * AnimateGrantReward follow for a finished level, ending with the setup of the next one. Touch is
 * off from the last find until the delay is over. The window can close during any await, so the
 * view is checked again afterwards.
 */
using System.Numerics;

namespace Tovlin.MiniGames.Digging;

/// <content>
/// What happens when the player uncovers a find. If he closes the window meanwhile, the finished level goes on when he opens it again.
/// </content>
public sealed partial class DigGameScreenService
{
    /// <summary>
    /// Counted from the start of the 0.6 second shake, so about one second of stillness follows it.
    /// </summary>
    private const int RewardDelayMs = 1650;

    private async Task Collect(DigCrystalView crystal)
    {
        // Held in a local so that the check after the animation concerns this view, even if the
        // field has changed by then.
        var view = _view;
        // Must come before the question whether the level is finished, so that this find counts.
        Hub.CollectKey(crystal.CrystalInfo!.Id);
        if (!Hub.IsLevelFinishedLevel())
        {
            await AnimateCollectCrystal(crystal);
            return;
        }

        _api.Input.DisableTouch();
        try
        {
            await AnimateCollectCrystal(crystal);
        }
        finally
        {
            // Touch has to come back on either way, even if the animation threw:
            // AnimateFinishLevel does it when the view is still there, otherwise it happens here.
            if (view.Exists())
                AnimateFinishLevel().Forget("finishing a level of digging");
            else
                _api.Input.EnableTouch();
        }
    }

    private Task AnimateCollectCrystal(DigCrystalView crystal) =>
        GoalPanel is { } panel ? MakeKeyActive(panel, crystal) : Task.CompletedTask;

    private async Task MakeKeyActive(DigGoalPanel panel, DigCrystalView crystal)
    {
        // A find without a slot in the panel is left as it is, with no flight and no sound.
        if (!panel.KeysDict.TryGetValue(crystal.CrystalInfo!.Id, out var slot))
            return;
        var image = crystal.CrystalImage;
        slot.Object.MoveLast();
        // The picture has to leave the find before the next line, or it would be destroyed along
        // with it.
        image.Object.SetParent(slot.Object);
        crystal.Object.Destroy();
        if (Hub.IsLevelFinishedLevel())
            Glow(_view.GoalsCompletedImage);
        _api.Audio.PlaySoundShortCelebration();
        await FlyIntoSlot(image.Placement, slot.Placement.Size).BoundTo(image).Ended;
        slot.AddImage(image);
    }

    /// <summary>
    /// Rises to full in 0.4 seconds, then swings between full and half without end.
    /// </summary>
    private static void Glow(Graphic light) => light.FadeTo(1, 0.4f).OnComplete(() => light.FadeTo(0.5f, 0.4f).ThereAndBack(Tween.Endless));

    /// <summary>
    /// Moving, scaling and turning share the first 0.8 seconds; the resize takes another 0.5, so
    /// the flight lasts 1.3 seconds.
    /// </summary>
    private Sequence FlyIntoSlot(Placement find, Vector2 size) => new Sequence()
        .Append(find.MoveTo(Vector2.Zero, 0.8f, Ease.InOutQuad))
        .Join(find.ScaleTo(1, 0.8f, Ease.InOutQuad))
        .Join(find.TurnTo(0, 0.8f, Ease.InOutQuad))
        .Call(_api.Audio.PlayLevelUp)
        .Append(find.SizeTo(size, 0.5f, Ease.InOutQuad));

    /// <summary>
    /// Fills the slot of a find without a flight. The picture is transparent until its sprite has
    /// been set, then fades in.
    /// </summary>
    private void MakeKeyActiveAtStart(DigGoalPanel panel, string crystalId)
    {
        if (!panel.KeysDict.TryGetValue(crystalId, out var slot))
            return;
        var image = new SceneObject("StartKey", slot.Object).Add<Image>();
        (image.KeepAspect, image.Alpha) = (true, 0);
        slot.AddImage(image);
        FadeIn().Forget("showing a find");

        async Task FadeIn()
        {
            await _spriteService.SetSprite(image, slot.Key);
            image.FadeTo(1, 0.1f);
        }
    }

    private async Task AnimateFinishLevel()
    {
        // Taken before the delay, so that the reward shown is that of the level just finished.
        var (view, level) = (_view, State.CurrentLevelData);
        GoalPanel?.Keys.ForEach(slot => slot.Placement.ShakePosition(new Vector2(30), 0.6f));
        await Flow.Delay(RewardDelayMs);
        // Comes before the view is checked, so touch returns even if the window has closed.
        _api.Input.EnableTouch();
        if (level is not null && view.Exists())
            await AnimateGrantReward(level);
    }

    private async Task AnimateGrantReward(DigMiniGameLevelData level)
    {
        var text = Text(level.Prototype.FinishText);
        foreach (var info in _api.Reward.CreateRewards(level.Prototype.Rewards).Select(reward => reward.Info).OfType<IRewardInfo>())
        {
            _api.Audio.PlaySoundSuccess();
            // Waits for each confirmation, so several rewards are shown one after another, all
            // before the payment.
            await _ui.ShowConfirm(new()
            {
                SetArt = art => _spriteService.SetSprite(art, info).Forget("showing a reward"),
                Info = $"<color=#009D00><size=70>+{info.Value}</size></color><br><color=#0C2461>{text}</color>",
                OkText = Text("ui.button.got"),
            });
        }

        // The level may have been paid meanwhile, or a new life may have begun.
        if (!ReferenceEquals(level, State.CurrentLevelData) || !Hub.IsLevelFinishedLevel())
            return;
        Hub.ApplyReward();
        _api.PlayHaptic(HapticType.Medium);
        GameEvents.OnChest.OnNext(default);
        // The payment above doesn't depend on the window; only drawing the next level does.
        if (_view.Exists())
            SetupCurrentLevel();
    }
}
