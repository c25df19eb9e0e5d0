/*
 * Holds the controls of the slot machine's screen and fills the rows of its list of wins. The
 * window only exposes its controls and names its view type. In a row, each fill method words the
 * win and ends in Show, which sets picture, symbol count and win together.
 */
namespace Tovlin.MiniGames.Slots;

/// <summary>The window of the slot machine.</summary>
public sealed class SlotsWindow : BaseScreenWindowView
{
    public SlotsMain SlotsController = null!;
    public UIButton CloseButton = null!;

    /// <summary>Lists the possible wins.</summary>
    public GridView BidsGrid = null!;
    public BidInfoItemView SpinCoinsItem = null!;
    public UIButton PlusBet = null!;
    public UIButton MinusBet = null!;
    public Label BetText = null!;
    public UIButton SpinButton = null!;
    public UIButton AdButton = null!;
    public Label AdSpinsCount = null!;
    public Label JackpotText = null!;
    public Placement JackpotTransform = null!;

    /// <summary>Effects for a win; a higher win plays more of them.</summary>
    public ParticleBurst[] WinEffects = null!;
    public Color WinColor = Color.White;
    public Graphic WinBg = null!;

    public override ViewType Type => TovlinViewType.SlotsWindowView;
}

/// <summary>A row in the list of wins.</summary>
public sealed class BidInfoItemView : Component
{
    public Image icon = null!;
    public Label count = null!;
    public Label multiplier = null!;

    public void Fill(Sprite picture, double amount, int symbols) =>
        Show(picture, symbols, $"= <sprite name=Money> {CurrencyUtils.Display(amount)}");

    /// <summary>Shows what the outcome pays for this bet.</summary>
    public void Fill(SlotsConfig config, SlotsRollChance roll, long bet)
    {
        // A jackpot row names the jackpot without a sum and ignores the bet. Otherwise a
        // multiplier of 3 with a bet of 200 displays 600. Both need ResultValues, whose length
        // becomes the symbol count.
        if (roll.IsJackpot)
            FillJackpot(config.PictureOf(roll), roll.ResultValues.Length);
        else
            Fill(config.PictureOf(roll), roll.Multiplier * bet, roll.ResultValues.Length);
    }

    public void FillJackpot(Sprite picture, int symbols) => Show(picture, symbols, $"= {Capitals(Text("slots.jackpot"))}");

    /// <summary>
    /// Takes the spins before the symbols: 5 and 3 give x3 as the count and x5 as the win.
    /// </summary>
    public void FillSpins(Sprite picture, int spins, int symbols) => Show(picture, symbols, $"= <sprite name=spin_coin> x{spins}");

    private void Show(Sprite picture, int symbols, string win) =>
        (icon.Sprite, count.Text, multiplier.Text) = (picture, $"x{symbols}", win);
}
