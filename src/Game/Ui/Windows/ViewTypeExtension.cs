/*
 * Answers by a lookup in one fixed set whether a view type belongs to the screens that count. A
 * null type gives false, so callers need no check of their own, and a further screen counts only
 * once it is in the set.
 */
namespace Tovlin.Ui.Windows;

public static class ViewTypeExtension
{
    private static readonly HashSet<ViewType> AdCounterScreens =
    [
        TovlinViewType.WorkMarketWindowView,
        TovlinViewType.WorkScreenWindowView,
        TovlinViewType.BankScreenView,
        TovlinViewType.EnvironmentScreenWindowView,
        TovlinViewType.EducationWindowView,
        TovlinViewType.IapShopView,
        TovlinViewType.MoneyGunWindowView,
        TovlinViewType.MiniGamesWindowView,
        TovlinViewType.BusinessesScreenView,
        TovlinViewType.CollectionWindowView,
        TovlinViewType.DigEventWindowView,
    ];

    /// <summary>Whether opening this screen counts towards the next advert between screens.</summary>
    public static bool IsAdCounterScreen(this ViewType? viewType) => viewType is not null && AdCounterScreens.Contains(viewType);
}
