/*
 * Shows a list of rewards as cells with a picture and an amount. Show stores the list before it
 * opens the dialog, because DoFill gets only the view and reads the list from the field; DoRelease
 * drops it again.
 */
namespace Tovlin.DigEvents.Windows;

public sealed class DigGameRewardWindowView : BaseDialogView
{
    public GridView RewardsGrid = null!;
    public UIButton CloseButton = null!;

    public override ViewType Type => TovlinViewType.DigGameRewardWindowView;
}

/// <summary>Shows a reward for depth. The caller pays it afterwards.</summary>
public sealed class DigGameRewardWindowService(Context context, GameApi api, UiService ui)
    : DigEventDialogService<DigGameRewardWindowView>(context, api, ui)
{
    private List<SimpleRewardPrototype>? _rewards;

    public override ViewType ViewType => TovlinViewType.DigGameRewardWindowView;

    public Task Show(List<SimpleRewardPrototype>? rewards)
    {
        _rewards = rewards;
        return ShowAndWait();
    }

    protected override Task DoFill(DigGameRewardWindowView view)
    {
        view.RewardsGrid.Bind<SimpleRewardPrototype, TextImageView>(_rewards, FillReward);
        return Task.CompletedTask;
    }

    protected override void DoRelease() => _rewards = null;

    private void FillReward(SimpleRewardPrototype prototype, TextImageView cell)
    {
        // When no reward can be created, or it has no Info, the cell is left untouched. It still
        // takes its place in the grid, because the list isn't filtered beforehand.
        if (_api.Reward.CreateReward(prototype)?.Info is not { } info)
            return;
        _api.UiTools.DoSprite(cell.Image, info.Icon);
        cell.Text.Text = info.Value.ToReadableString();
    }
}
