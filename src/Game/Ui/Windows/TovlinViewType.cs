/*
 * Declares the keys by which views are requested, found and built. The static fields are filled
 * from top to bottom when the type is initialised: AddBase and Add name each object after the
 * field being declared, unless a name is passed. Known comes after them and gathers the finished
 * objects by reflection, and AllViews hands that dictionary out. A new view therefore needs only
 * one more public static field above Known.
 */
using System.Runtime.CompilerServices;

namespace Tovlin.Ui.Windows;

/// <summary>
/// All views of the game. Each is named like its template. There is one object for each view, so they can also be compared by reference.
/// </summary>
public sealed class TovlinViewType : ViewType
{
    /// <summary>No view. It counts as the view on top while nothing is open.</summary>
    public static readonly ViewType None = AddBase();
    /// <summary>
    /// AddBase makes objects of the plain ViewType, so these fields can't be declared as
    /// TovlinViewType. AllViews holds them all the same, and None too.
    /// </summary>
    public static readonly ViewType AdWindowView = AddBase();
    public static readonly ViewType AlertWindowView = AddBase();
    public static readonly ViewType AcceptWindowView = AddBase();
    public static readonly ViewType IapWaitWindowView = AddBase();
    public static readonly ViewType NoConnectionWindowView = AddBase();

    /// <summary>
    /// The flag is set by hand and doesn't follow from the name: EnvironmentConfirmDialogView has
    /// it, while BankScreenView further down keeps the default, false.
    /// </summary>
    public static readonly TovlinViewType MainScreenView = Add(isFullscreenView: true);
    public static readonly TovlinViewType IapShopView = Add(isFullscreenView: true);
    public static readonly TovlinViewType EnvironmentScreenWindowView = Add(isFullscreenView: true);
    public static readonly TovlinViewType EnvironmentConfirmDialogView = Add(isFullscreenView: true);
    public static readonly TovlinViewType EducationWindowView = Add(isFullscreenView: true);
    public static readonly TovlinViewType EducationConfirmDialogView = Add(isFullscreenView: true);
    /// <summary>
    /// The passed string replaces the field's name, so this view is looked up and built as
    /// WorkMarketWindow, without the "View" at the end. It needs no parameter name because
    /// isFullscreenView stands in its own position.
    /// </summary>
    public static readonly TovlinViewType WorkMarketWindowView = Add(isFullscreenView: true, "WorkMarketWindow");
    public static readonly TovlinViewType WorkScreenWindowView = Add(isFullscreenView: true);
    public static readonly TovlinViewType WorkConfirmDialogView = Add(isFullscreenView: true);
    public static readonly TovlinViewType HealthJoyScreenView = Add(isFullscreenView: true);
    /// <summary>
    /// The field has the plural, the view's name the singular: Name is BusinessScreenView. Renaming
    /// the field doesn't affect the view, but the string has to change together with the template.
    /// </summary>
    public static readonly TovlinViewType BusinessesScreenView = Add(isFullscreenView: true, "BusinessScreenView");
    public static readonly TovlinViewType BusinessManagerConfirmView = Add(isFullscreenView: true);

    /// <summary>
    /// Without arguments, Add gets false and the field's name, so this view is named
    /// UpgradeBusinessDialogView. Renaming such a field renames the view as well. The compiler
    /// accepts that, but the name then no longer matches the template, and the factory may build
    /// only a placeholder.
    /// </summary>
    public static readonly TovlinViewType UpgradeBusinessDialogView = Add();
    public static readonly TovlinViewType BusinessInfoDialogView = Add();
    public static readonly TovlinViewType WarningDialog = Add();
    public static readonly TovlinViewType MegaBonusDialog = Add();
    public static readonly TovlinViewType LoadingDialog = Add();
    public static readonly TovlinViewType GameOverDialog = Add();
    public static readonly TovlinViewType ChipBonusDialog = Add();
    public static readonly TovlinViewType RateUsDialog = Add();
    public static readonly TovlinViewType StoryWindowView = Add();
    public static readonly TovlinViewType SettingsWindowView = Add();
    public static readonly TovlinViewType MenuWindowView = Add();
    public static readonly TovlinViewType InputFieldDialog = Add();
    public static readonly TovlinViewType DailyRewardWindowView = Add();
    public static readonly TovlinViewType CrossPromoSupplierView = Add();
    public static readonly TovlinViewType CrossPromoReceiverView = Add();
    public static readonly TovlinViewType CrossPromoTVDialogView = Add();
    public static readonly TovlinViewType CrossPromoHDDialogView = Add();
    public static readonly TovlinViewType DoubleOfferWindowView = Add();
    public static readonly TovlinViewType SingleOfferWindowView = Add();
    public static readonly TovlinViewType OfferWindowView = Add();
    public static readonly TovlinViewType StarterPackOfferWindowView = Add();
    public static readonly TovlinViewType MoneyGunWindowView = Add();
    public static readonly TovlinViewType BankScreenView = Add();
    public static readonly TovlinViewType BankDepositConfirmDialogView = Add();
    public static readonly TovlinViewType ReplayStoryScreen = Add();
    public static readonly TovlinViewType ReanimationDialogView = Add();
    public static readonly TovlinViewType OfflineIncomeDialogView = Add();
    public static readonly TovlinViewType AdsOfferView = Add();
    public static readonly TovlinViewType FeedbackWindowView = Add();
    public static readonly TovlinViewType SupportRewardWindowView = Add();
    public static readonly TovlinViewType ChangeLanguageDialogView = Add();
    public static readonly TovlinViewType AchievementWindowView = Add();
    public static readonly TovlinViewType MiniGamesWindowView = Add();
    public static readonly TovlinViewType PlayerWindowView = Add();
    public static readonly TovlinViewType RelationWindowView = Add();
    public static readonly TovlinViewType ChooseOptionWindowView = Add();
    public static readonly TovlinViewType ChooseMoneySliderWindowView = Add();
    public static readonly TovlinViewType BattlePassWindowView = Add();
    public static readonly TovlinViewType BattlePassOfferWindowView = Add();
    public static readonly TovlinViewType SubGameEducationWindowView = Add();
    public static readonly TovlinViewType SubGameSellCarWindowView = Add();
    public static readonly TovlinViewType SubGameFightWindowView = Add();
    public static readonly TovlinViewType SubGameSliderWindowView = Add();
    public static readonly TovlinViewType SubGameSlider2WindowView = Add();
    public static readonly TovlinViewType SubGameSlider3WindowView = Add();
    public static readonly TovlinViewType SubGameFlapperWindowView = Add();
    public static readonly TovlinViewType SubGameCleanWindowView = Add();
    public static readonly TovlinViewType ChooseTwoPropertyWindowView = Add();
    public static readonly TovlinViewType GarageWindowView = Add();
    public static readonly TovlinViewType GarageListWindowView = Add();
    public static readonly TovlinViewType NewIapShopView = Add();
    public static readonly TovlinViewType AdTicketsDialogView = Add();
    public static readonly TovlinViewType AchievementNewWindowView = Add();
    public static readonly TovlinViewType SlotsWindowView = Add();
    public static readonly TovlinViewType BidInfoWindowView = Add();
    public static readonly TovlinViewType ConfirmDialogView = Add();
    public static readonly TovlinViewType FtueWindowView = Add();
    public static readonly TovlinViewType FtueFlyersWindowView = Add();
    public static readonly TovlinViewType TapAreaWindowView = Add();
    public static readonly TovlinViewType DigGameWindowView = Add();
    public static readonly TovlinViewType CollectionWindowView = Add();
    public static readonly TovlinViewType DailyTasksWindowView = Add();
    public static readonly TovlinViewType StickerPackWindowView = Add();
    public static readonly TovlinViewType AdCascadeWindowView = Add();
    public static readonly TovlinViewType IapOffersNewWindowView = Add();
    public static readonly TovlinViewType ChapterCongratulationDialogView = Add();
    public static readonly TovlinViewType DigEventWindowView = Add();
    public static readonly TovlinViewType DigEventShopWindowView = Add();
    public static readonly TovlinViewType DigEventTasksWindowView = Add();
    public static readonly TovlinViewType DigEventToolsOfferWindowView = Add();
    public static readonly TovlinViewType DigEventIntroWindowView = Add();
    public static readonly TovlinViewType DigGameRewardWindowView = Add();
    public static readonly TovlinViewType GymWindowView = Add();
    public static readonly TovlinViewType PracticeAdvertView = Add();

    /// <summary>
    /// Must stay below the views: static initialisers run in the order of the text, so a view
    /// declared further down would still be null here, and ToDictionary throws on a null key. It
    /// also throws if two views are equal. Either way the type fails to initialise, and using any
    /// view throws a TypeInitializationException. GetFields without flags returns only public
    /// fields, which leaves out Known itself. Because of the cast, every public static field of
    /// this class, constants included, has to be a ViewType.
    /// </summary>
    private static readonly Dictionary<ViewType, ViewType> Known =
        typeof(TovlinViewType)
            .GetFields()
            .Where(f => f.IsStatic)
            .Select(f => (ViewType)f.GetValue(null)!)
            .ToDictionary(t => t);

    /// <summary>
    /// Being private, it keeps other classes from making a second TovlinViewType with the same
    /// name, which a comparison by reference would take for a different view.
    /// </summary>
    private TovlinViewType(string name, bool isFullscreenView)
        : base(name, isFullscreenView)
    {
    }

    /// <summary>All views, each under itself as the key, so that an equal one finds the object of the game.</summary>
    public static IReadOnlyDictionary<ViewType, ViewType> AllViews => Known;

    /// <summary>Creates a view type of the base class, for views that aren't special to this game.</summary>
    private static ViewType AddBase(bool isFullscreenView = false, [CallerMemberName] string name = "") => new(name, isFullscreenView);

    /// <summary>
    /// CallerMemberName makes the compiler pass the name of the field whose initialiser holds the
    /// call: the line of MainScreenView passes "MainScreenView". In a call from a method it would
    /// be the method's name, so views have to be created directly in field initialisers or be given
    /// a name.
    /// </summary>
    private static TovlinViewType Add(bool isFullscreenView = false, [CallerMemberName] string name = "") => new(name, isFullscreenView);
}
