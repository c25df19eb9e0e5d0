using System.Numerics;

namespace Tovlin.MiniGames.Slots;

/// <summary>The slot machine on the pier.</summary>
public sealed class SlotsWindow : BaseScreenWindowView
{
    public SlotsMain SlotsController = null!;
    public UIButton CloseButton = null!;

    /// <summary>What each row of symbols pays.</summary>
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

    /// <summary>The bigger the win, the more of them play.</summary>
    public ParticleBurst[] WinEffects = null!;
    public Color WinColor = Color.White;
    public Graphic WinBg = null!;

    public override ViewType Type => TovlinViewType.SlotsWindowView;
}

/// <summary>A row of the table of wins.</summary>
public sealed class BidInfoItemView : Component
{
    public Image icon = null!;
    public Label count = null!;
    public Label multiplier = null!;

    public void Fill(Sprite picture, double amount, int symbols) =>
        Show(picture, symbols, $"= <sprite name=Money> {CurrencyUtils.Display(amount)}");

    /// <summary>What an outcome pays for that bet.</summary>
    public void Fill(SlotsConfig config, SlotsRollChance roll, long bet)
    {
        if (roll.IsJackpot)
            FillJackpot(config.PictureOf(roll), roll.ResultValues.Length);
        else
            Fill(config.PictureOf(roll), roll.Multiplier * bet, roll.ResultValues.Length);
    }

    public void FillJackpot(Sprite picture, int symbols) => Show(picture, symbols, $"= {Capitals(Text("slots.jackpot"))}");

    public void FillSpins(Sprite picture, int spins, int symbols) => Show(picture, symbols, $"= <sprite name=spin_coin> x{spins}");

    private void Show(Sprite picture, int symbols, string win) =>
        (icon.Sprite, count.Text, multiplier.Text) = (picture, $"x{symbols}", win);
}

/// <summary>A single symbol that can light up.</summary>
public sealed class SlotView : Component
{
    public Image imageView = null!;
    public Image highlightImage = null!;

    public Placement RectTransform => Placement;

    public bool IsWin { get; private set; }

    public SlotData? SlotValue { get; private set; }

    public void Fill(Sprite picture)
    {
        highlightImage.Object.SetActive(false);
        imageView.Sprite = picture;
    }

    public void Fill(SlotData symbol, Sprite picture, bool isWin)
    {
        (SlotValue, IsWin) = (symbol, isWin);
        Fill(picture);
    }

    public void Highlight(bool win)
    {
        imageView.Placement.StopAnimations();
        imageView.Placement.LocalScale = Vector3.One;
        if (win)
            imageView.Placement.ScaleTo(1.2f, 0.18f).ThereAndBack();
    }
}
