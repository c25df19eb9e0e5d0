/*
 * Gives each otherwise unreachable window a static method that opens it with sample content. The
 * workbench collects the methods marked as developer entries and lists them among its windows, so
 * a new one needs only the attribute. Their parameters have default values. Most go through the
 * game's UiService and some through a service of their own; FirstOffer supplies offers, and
 * ShowBriefly handles windows that must be closed by code. A running game context is needed
 * throughout.
 */
namespace Tovlin.Developer;

/// <summary>Opens the windows that the game never opens and that have no plain <c>Show</c>, each with an example of its content.</summary>
internal static class UnopenedWindows
{
    /// <summary>How long a window stays open that the player can't close.</summary>
    private const int BriefMs = 3000;

    private static Context Game => ApplicationRoot.Context!;

    private static UiService Ui => Game.Api.Ui;

    /// <summary>
    /// Both answers only write to the log, so trying the window changes nothing in the running
    /// life.
    /// </summary>
    [DeveloperEntry]
    public static Task Accept(string title = "A question", string text = "Shall it be done?") => Ui.Show(
        TovlinViewType.AcceptWindowView, new AcceptWindowViewData(title, text, () => Log.Info("Accepted"), () => Log.Info("Declined")));

    [DeveloperEntry]
    public static Task Ad() => Ui.Show(TovlinViewType.AdWindowView, new AdWindowViewData());

    [DeveloperEntry]
    public static Task Alert(string text = "Something has gone wrong.") =>
        Ui.Show(TovlinViewType.AlertWindowView, new AlertWindowData(text));

    [DeveloperEntry]
    public static Task BidInfo() => Ui.Show(TovlinViewType.BidInfoWindowView, new BidInfoWindowData());

    /// <summary>
    /// The task's result is the chosen amount, and the parameter sets the upper limit offered.
    /// </summary>
    [DeveloperEntry]
    public static Task<double> ChooseMoney(int most = 1000) =>
        Game.Services.ChooseMoney.Show(new() { Max = most, Description = "How much shall it be?" });

    [DeveloperEntry]
    public static Task CrossPromoHD() => ShowBriefly(TovlinViewType.CrossPromoHDDialogView);

    /// <summary>
    /// The nested braces set GameName on the Prototype that the new object already has; they don't
    /// create one.
    /// </summary>
    [DeveloperEntry]
    public static Task<bool> CrossPromoTV() =>
        Game.Services.CrossPromoDialog.Show(new() { Prototype = { GameName = CrossPromoDialogService.TovlinGame } });

    [DeveloperEntry]
    public static Task CrossPromoReceiver() => Ui.ShowCrossPromoReceiverView();

    /// <param name="game">The window has pictures for "pellow" and "brimwell".</param>
    [DeveloperEntry]
    public static Task<bool> CrossPromoSupplier(string game = "pellow") => Ui.ShowCrossPromo(new() { Prototype = { GameName = game } });

    [DeveloperEntry]
    public static Task Loading() => ShowBriefly(TovlinViewType.LoadingDialog);

    [DeveloperEntry]
    public static Task NoConnection() => ShowBriefly(TovlinViewType.NoConnectionWindowView);

    [DeveloperEntry]
    public static Task Offer() => Ui.ShowBoosterOffer(new(FirstOffer(OfferType.NoInterstitial)));

    [DeveloperEntry]
    public static Task OfferDouble() => Ui.ShowDoubleOffer(new(FirstOffer(OfferType.DoubleMoney), new(), Game.StaticData.IAP));

    [DeveloperEntry]
    public static Task OfferSingle() => Ui.ShowSingleOffer(new(FirstOffer(OfferType.Money), new(), Game.StaticData.IAP));

    /// <summary>
    /// This window takes only the prototype, so the cooldown that FirstOffer sets plays no part
    /// here.
    /// </summary>
    [DeveloperEntry]
    public static Task OfferStarterPack() =>
        Ui.Show(TovlinViewType.StarterPackOfferWindowView, new BoosterPackViewData(FirstOffer(OfferType.StarterPack).Prototype));

    [DeveloperEntry]
    public static Task OptionChooser(string options = "Soup;Toast;Both") => Game.Services.Relations._OpenOptionChooser(options);

    [DeveloperEntry]
    public static void Player() => Game.Services.Relations._OpenPlayerScreen();

    [DeveloperEntry]
    public static Task Relations() => Game.Services.Relations._OpenRelations();

    [DeveloperEntry]
    public static void SellCar() => Game.Services.SubGameSellCarWindow._Test();

    [DeveloperEntry]
    public static async Task<string?> SupportReward()
    {
        // Two waits follow each other: the first for the window to open, the second for the view's
        // own Show to deliver the code. If the opened view is of another type, the code is null.
        var code = await Ui.Show(TovlinViewType.SupportRewardWindowView) is SupportRewardWindowView view ? await view.Show() : null;
        Ui.Hide(TovlinViewType.SupportRewardWindowView);
        return code;
    }

    /// <summary>
    /// The window needs an existing business, so without an active one this throws with a hint on
    /// what to do first.
    /// </summary>
    [DeveloperEntry]
    public static void UpgradeBusiness() => Game.Services.UpgradeBusiness.Show(
        Game.DynamicData.Business.ActiveBusinesses.FirstOrDefault() ?? throw new InvalidOperationException("Open a business first."));

    /// <summary>Shows the warning dialog. Its buttons only end the wait, so this method closes it.</summary>
    [DeveloperEntry]
    public static async Task Warning()
    {
        // Cancelling only writes to the log. The text is given as a localization key.
        var data = new WarningDialogView.WarningDialogData { CancelText = "ui.button.cancel", OnCancelAction = () => Log.Info("Declined") };
        if (await Ui.Show(TovlinViewType.WarningDialog, data) is WarningDialogView view)
            await view.WaitClose();
        Ui.Hide(TovlinViewType.WarningDialog);
    }

    /// <summary>
    /// Takes the first offer of the type from the static data and wraps it without adding it to the
    /// running offers. First throws if the data has no offer of that type.
    /// </summary>
    private static OffersDynamicInfo FirstOffer(OfferType type) => new()
    {
        Prototype = Game.StaticData.Offers.Repository.Data.Values.First(offer => offer.Type == type),
        Cooldown = TimeSpan.FromHours(4),
    };

    /// <summary>
    /// The 3000 ms start once Show has completed, so time spent on opening isn't taken from them.
    /// The returned task ends after the window is hidden.
    /// </summary>
    private static async Task ShowBriefly(ViewType type)
    {
        await Ui.Show(type);
        await Flow.Delay(BriefMs);
        Ui.Hide(type);
    }
}
