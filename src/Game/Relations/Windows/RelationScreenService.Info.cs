/*
 * Fills the page about one person and binds its buttons. ShowRelationInfo leads: it stores the
 * person's id, swaps the list for the page and passes the person on to the Fill methods, whose
 * handlers capture that person. The stored id tells a refresh of the same person from a move to
 * another, and only a move plays the bonus pulses and counts towards the finger hint. The page and
 * its statistics panel share Info, so _view must be set before any of this runs.
 */
namespace Tovlin.Relations.Windows;

/// <content>The page about one person: mood, wish, bonuses, actions and traits.</content>
public sealed partial class RelationScreenService
{
    private const float BonusPulse = 1.2f;
    private const float BonusPulseTime = 0.125f;
    private const float BonusPulseGap = 0.3f;

    /// <summary>If the player looks at more people than this without tapping a bonus, a finger points at one.</summary>
    private const int LooksBeforeFinger = 4;

    private readonly GameTriggerService _triggerService = context.Services.Trigger;

    /// <summary>
    /// Null until a person has been shown. ShowRelationList leaves it alone, so going back to the
    /// list and opening the same person again counts as no change.
    /// </summary>
    private string? _showingRelationId;
    /// <summary>
    /// Grows in HintAt and returns to 0 in Explain, so a tap on any bonus starts the count anew.
    /// </summary>
    private int _fingerCounter;

    private RelationInfo Info => _view.RelationInfoContent;

    public void ShowRelationInfo(Relation relation)
    {
        if (!_view.Exists())
            return;
        // Must be worked out before the id is stored on the next line, or it would be false for
        // everyone.
        var isChanged = relation.Id != _showingRelationId;
        _showingRelationId = relation.Id;
        // The statistics panel may still be open from the person before, and it hides the main
        // content, so the page is first put back to its normal state.
        HideStatInfo();
        Info.Activate();
        _view.RelationListContent.Deactivate();
        _animationService.Init(Info.Animation, relation.Key).Forget("showing a person");
        _view.Back.Activate();

        _view.Title.Text = Text(relation.Name);
        Info.Energy.Text = $"{relation.Energy}";
        Info.Money.Text = MoneyText(relation);
        Info.Joy.SetAnimated(relation.Joy / Relation.MaxValue, WithMaximum(relation.Joy));
        Info.Affinity.SetAnimated(relation.Affinity / Relation.MaxValue, WithMaximum(relation.Affinity.ToReadableString()));
        Info.Actions.Bind<RelationAction, ActionView>(
            RelationUtils.FilterByTag(_config.Actions, relation.MainTag).OrderBy(action => action.Sort),
            (action, cell) => FillAction(action, cell, relation));
        Info.StatsButton.ReBind(() => ShowRelationStatsInfo(relation));
        Info.ToMainScreen.Object.SetActive(relation.TagLevel >= Relation.GirlfriendLevel);
        Info.ToMainScreen.ReBind(() => Hub.PlaceToMainScreen(relation).Forget("bringing the partner home"));
        FillWish(relation);
        FillBonuses(relation, isChanged);
    }

    public void ShowRelationStatsInfo(Relation relation)
    {
        Info.MainContent.SetActive(false);
        Info.StatsButton.Deactivate();
        Info.StatsInfo.Activate();
        Info.StatsInfo.Title.Text = Green(Text(relation.MainTag));
        // Truncating affects only the label: a trait of 56.9 reads 56, while its bar still gets
        // the full 56.9 as a share of the maximum.
        FillTraits(Info.StatsInfo, relation, MathF.Truncate);
        Info.StatsInfo.Close.ReBind(HideStatInfo);
    }

    public void HideStatInfo()
    {
        Info.StatsInfo.Deactivate();
        Info.MainContent.SetActive(true);
        Info.StatsButton.Activate();
    }

    private static string Green(string text) => text.ColoredTag(ColorUtils.GetHTML(ColorName.TextGreen));

    private void FillAction(RelationAction action, ActionView cell, Relation relation)
    {
        // Energy equal to the cost is enough: with 5 left, an action for 5 is allowed and one for
        // 6 is not. The handler below keeps this result, so the page has to be filled again after
        // the energy changes.
        var isTired = relation.Energy < action.EnergyCost;
        cell.Object.Name = $"{action.Type}";
        cell.Name.Text = action.HasAdvertisement ? Api.UiTools.AdRawText(" " + Text(action.Name)) : Text(action.Name);
        cell.Energy.Text = $"{action.EnergyCost}";
        cell.Requirements.SetActive(isTired);
        Api.Services.UiTools.SetSpriteImmediate(cell.Icon, action.Sprite);
        // Tiredness is tested first, so a tired person gets the tooltip and no advert is started
        // for an action that can't be done.
        cell.Pick.ReBind(() =>
        {
            if (isTired)
                UI.ShowTooltip(new() { Target = Info.EmojiFxParent, Text = Text("ui.relation.tired") });
            else if (action.HasAdvertisement)
                PickAdAction(action, relation);
            else
                PickAction(action, relation).Forget(action.Name);
        });
    }

    private void FillWish(Relation relation)
    {
        Info.Wish.Apply.ReBind(() => ApplyWish(relation).Forget("fulfilling a wish"));
        Info.Wish.Object.SetActive(relation.Wish is not null);
        if (relation.Wish is not { } wish)
            return;
        Info.Wish.Text.Text = Text(wish.Prototype.Text);
        Info.Wish.Price.Text = $"{TextSpriteNames.Money.SpriteTag()} {wish.Prototype.Price.ToReadableString()}";
        // A wish that ended without success is handled by filling the page itself, with no tap
        // needed. Each fill that still finds such a wish starts ApplyWishFail again.
        if (wish is { Completed: true, Success: false })
            ApplyWishFail(relation).Forget("telling about a missed wish");
    }

    private void FillBonuses(Relation relation, bool isChanged)
    {
        var number = 0;
        Info.Bonuses.Bind(relation.Bonuses, (bonus, cell) =>
        {
            var view = cell.Get<RelationBonusView>()!;
            FillBonus(bonus, view);
            // Raised before it is used, so the first bonus pulses after 0.3 seconds, the second
            // after 0.6 and the third after 0.9, as a wave along the row.
            number++;
            if (!isChanged)
                return;
            // Ends what is still running on the cell, so that the new pulse doesn't mix with one
            // from the person before.
            view.Placement.CompleteAnimations();
            view.Placement.ScaleTo(BonusPulse, BonusPulseTime).ThereAndBack().After(number * BonusPulseGap);
            // The finger can point only at the second bonus. A person with fewer than two bonuses
            // therefore doesn't raise the counter.
            if (number == 2)
                HintAt(view);
        });
    }

    private void FillBonus(RelationBonus bonus, RelationBonusView view)
    {
        view.LockContent.SetActive(!bonus.Unlocked);
        view.UnlockContent.SetActive(bonus.Unlocked);
        view.Button.ReBind(() => Explain(bonus));
        // A locked bonus needs only the lock and the tap handler. Its text and icon are left as
        // they were.
        if (!bonus.Unlocked)
            return;
        var info = _config.RelationBonusInfo.Find(entry => entry.Type == bonus.Prototype.Type);
        view.Text.Text = info is null ? "Unknown" : string.Format(Text(info.Text), bonus.Prototype.Value);
        if (info is not null)
            Api.Services.UiTools.SetSpriteImmediate(view.Icon, info.Sprite);
    }

    private void Explain(RelationBonus bonus)
    {
        _fingerCounter = 0;
        // Finds the highest level that doesn't exceed the bonus's own. With levels 0, 10 and 20, a
        // bonus at 15 gives the tag of level 10, which the locked text then names.
        var tag = _config.TagLevels.OrderByDescending(level => level.Value)
            .FirstOrDefault(level => level.Value <= bonus.Prototype.TagLevel);
        var text = bonus.Unlocked
            ? Text("ui.relation.bonus.unlocked")
            : string.Format(Text("ui.relation.bonus.locked"), Green(Text(tag.Key)));
        UI.ShowTooltip(new() { Target = Info.EmojiFxParent, Text = text });
    }

    private void HintAt(RelationBonusView view)
    {
        // The counter rises on every call, before the trigger is looked at. The first four calls
        // return here, and the fifth is the first that can show the finger.
        if (++_fingerCounter <= LooksBeforeFinger || _triggerService.IsActivated(GameTriggers.RelationBonusShowed))
            return;
        // This is the same trigger that the check above reads, which is how one hint holds back
        // later ones.
        _triggerService.Invoke(GameTriggers.RelationBonusShowed, removeAfterInvoke: false);
        UI.ShowFinger(view.Button, 0.6f);
    }
}
