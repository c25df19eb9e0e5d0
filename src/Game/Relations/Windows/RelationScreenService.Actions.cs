/*
 * Carries an action with a person through to the refreshed panel. PickAction asks Hub for a
 * result, shows it, and lets Hub apply it only after the player has closed it; a second result
 * then takes the same path. Wishes go the other way round: EndWish applies first and shows
 * afterwards. Both end in ShowResult, which fills the panel, waits in ShowUntilRead and then
 * starts the emojis. The window can vanish during any wait, so the view is checked again before
 * use.
 */
using System.Numerics;

namespace Tovlin.Relations.Windows;

/// <content>The actions with a person, and their results.</content>
public sealed partial class RelationScreenService
{
    private const float Volume = 0.6f;
    private const int EmojiGapMs = 300;

    /// <summary>Does something with a person. The player sees the result before it is applied.</summary>
    public async Task PickAction(RelationAction action, Relation relation)
    {
        if (action.Type is ActionType.Gift or ActionType.GiveMoney or ActionType.AskBeFiancee or ActionType.AskBeWife)
            Api.PlaySound("SecondaryPopupOpen", Volume);
        // Without a result nothing is shown or applied here, but the second result is still
        // requested and OnActionApplied still runs.
        if (await Hub.GetResult(relation, action) is { } result)
        {
            await ShowResult(relation, result);
            await Hub.ApplyAction(relation, action, result);
        }

        // Requested only now, when the first result has been applied, so Hub decides on the state
        // that the action left behind.
        if (await Hub.GetPostResult(relation, action) is { } postResult)
        {
            await ShowResult(relation, postResult);
            await Hub.ApplyPostResultAction(relation, postResult);
        }

        Hub.OnActionApplied(relation, action);
        ShowRelationInfo(relation);
    }

    /// <summary>
    /// The action starts only when the ad service calls back. The callback can't be awaited, so
    /// Forget takes over the task.
    /// </summary>
    public void PickAdAction(RelationAction action, Relation relation) =>
        Api.Ad.ShowAd(AdRewardPlacement.relation_action, () => PickAction(action, relation).Forget(action.Name));

    /// <summary>
    /// Without a wish, or with too little money, this changes nothing and the wish stays open.
    /// </summary>
    public Task ApplyWish(Relation relation) =>
        relation.Wish is { } wish && Api.IsEnoughMoney(wish.Prototype.Price) ? EndWish(relation, success: true) : Task.CompletedTask;

    public Task ApplyWishFail(Relation relation) => EndWish(relation, success: false);

    /// <summary>Shows a result and ends when the player has closed it, or when the window is closed.</summary>
    public Task ShowResult(Relation relation, RelationActionResult result) => ShowResult(relation, result, Text(result.Text));

    /// <summary>
    /// A ready text wins over the number. Otherwise the sign is written separately and Math.Abs
    /// keeps it from appearing twice: -3 gives a minus followed by 3. Zero gets a minus too.
    /// </summary>
    public string GetRelationRewardVisual(RelationGeneratedReward reward) => reward.VisualValue.IsValid()
        ? reward.VisualValue!
        : (reward.FloatValue > 0 ? "+" : "-") + Math.Abs(reward.FloatValue).ToReadableString();

    public async Task ShowEmojiFx(Placement parent, List<RelationGeneratedReward> rewards)
    {
        // EmojiOf returns null for rewards without an emoji, and OfType drops those, so they cause
        // no pause either.
        foreach (var key in rewards.Select(reward => EmojiOf(reward.Type)).OfType<string>())
        {
            var sprite = await World.Current.Assets.Load<Sprite>(PictureKeys.AddressOf(key)).Task;
            // The person's panel may have been destroyed while the picture was loading.
            if (!parent.Exists())
                return;
            Api.Services.FxService.EmojiFx(sprite, parent.Position, parent, null);
            await Flow.Delay(EmojiGapMs);
        }
    }

    [DeveloperEntry]
    public async Task PlayAskSex()
    {
        Api.FadeMusic(0);
        try
        {
            if (_view.OrNull()?.SexActionPlayable is not { } scene)
                return;
            // Scaled to zero before it is activated, so that it doesn't flash at full size before
            // it grows.
            scene.Content.LocalScale = Vector3.Zero;
            scene.Reset();
            scene.Activate();
            await ScreenTransition.ScaleAppear(scene.Content, null, Ease.Linear);
            await scene.Play(() => PlayWithHaptic("Bed"), () => PlayWithHaptic("Yeehaw"));
            await scene.Content.ScaleTo(0, 0.3f).Ended;
            Api.PlaySound("LevelUp", Volume);
            scene.Deactivate();
        }
        finally
        {
            // Runs on each way out, also when there is no scene or the animation fails; otherwise
            // the music would stay faded.
            Api.UnFadeMusic();
        }
    }

    private static string? EmojiOf(ActionResultType type) => type switch
    {
        ActionResultType.AddRelationJoy => "Emoji_smile_up",
        ActionResultType.AddRelationAffinity => "Emoji_sparkling_heart_up",
        ActionResultType.RemoveRelationJoy or ActionResultType.RemoveRelationAffinity => "Emoji_smile_down",
        _ => null,
    };

    private async Task EndWish(Relation relation, bool success)
    {
        // The text of a wish's result is ready. It is no text key, because it already contains the wish.
        if (Hub.ApplyWish(relation, success) is { } result)
            await ShowResult(relation, result, result.Text);
        ShowRelationInfo(relation);
    }

    private async Task ShowResult(Relation relation, RelationActionResult result, string text)
    {
        // Without a panel this ends at once and doesn't throw, so PickAction still goes on to
        // apply the result.
        if (_view.OrNull()?.RelationResultView is not { } panel)
            return;
        var rewards = result.GeneratedRewards ?? [];
        panel.Text.Text = text;
        panel.Rewards.Object.SetActive(rewards.Count > 0);
        panel.Rewards.Bind(rewards, (reward, cell) => FillReward(reward, cell.Get<RelationResultRewardView>()!));
        if (result.Sprite.IsValid())
            Api.Services.UiTools.SetSpriteImmediate(panel.Icon, result.Sprite);
        // Decides only the sound. A result without rewards counts as good, and so does one with a
        // gain of joy among others; one that only takes joy away counts as bad.
        await ShowUntilRead(panel, isGood: rewards.Count == 0 || rewards.Exists(reward => reward.Type == ActionResultType.AddRelationJoy));
        if (relation.MainTagReplaced)
            ShowRelationInfo(relation);
        // Not awaited, so that the result is applied without waiting for the last emoji.
        ShowEmojiFx(Info.EmojiFxParent, rewards).Forget("emojis over a person");
    }

    private async Task ShowUntilRead(RelationResultView panel, bool isGood)
    {
        // The token is taken before the wait. Read afterwards, it could already belong to the next
        // life, and the check at the end would let the old result through. When that check throws,
        // PickAction stops before Hub applies anything.
        var (isClosed, life) = (false, Context.DynamicData.GameApi.Life);
        panel.Apply.ReBind(() => isClosed = true);
        panel.Content.LocalScale = Vector3.Zero;
        panel.Activate();
        Api.PlaySound(isGood ? "Success" : "Fail", Volume);
        await ScreenTransition.ScaleAppear(panel.Content, null, Ease.Linear);
        // Also ends when the panel is destroyed, as nobody could press its button any more.
        await Flow.Until(() => isClosed || !panel.Exists());
        var place = panel.Content.AnchoredPosition;
        await ScreenTransition.ScaleHide(panel.Content, null, Ease.Linear);
        panel.Deactivate();

        // The animation has moved the panel down. It must be in its place the next time.
        panel.Content.AnchoredPosition = place;

        // If the life has ended meanwhile, the result must not reach the next one.
        life.ThrowIfCancellationRequested();
    }

    private void FillReward(RelationGeneratedReward reward, RelationResultRewardView cell)
    {
        cell.Value.Text = GetRelationRewardVisual(reward);
        if (_config.RewardSprites.TryGetValue(reward.Type, out var sprite))
            Api.Services.UiTools.SetSpriteImmediate(cell.Icon, sprite);
    }

    private void PlayWithHaptic(string sound)
    {
        Api.PlaySound(sound, Volume);
        Api.PlayHaptic(HapticType.Medium);
    }
}
