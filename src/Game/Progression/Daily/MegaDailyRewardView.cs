namespace Tovlin.Progression.Daily;

/// <summary>The last day of the week, with room for a large reward.</summary>
public sealed class MegaDailyRewardView : DailyRewardView
{
    public SceneObject MoneyIcon = null!;
    public SceneObject CarBlock = null!;
    public Image CarImage = null!;
    public Label CarText = null!;

    protected override void FillReward(List<IReward> rewards)
    {
        var car = rewards.OfType<EnvironmentReward>().FirstOrDefault();
        CarBlock.SetActive(car is not null);
        MoneyIcon.SetActive(car is null);
        if (car is not null)
        {
            _api.UiTools.SetSprite(CarImage, car.Item.Key);
            CarText.Text = Text(car.Item.Title);
        }

        if (rewards.Find(reward => reward is IMoneyReward)?.Info is { } money)
            Money.FillFullCurrency(money);
        // If there are no tickets, their place shows another reward, for example a pack of cards.
        var extra = rewards.Find(reward => reward is TicketReward)
            ?? rewards.Find(reward => reward is not (IMoneyReward or EnvironmentReward));
        if (extra?.Info is { } info)
            Tickets.FillFullCurrency(info);
    }
}
