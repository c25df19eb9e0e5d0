/*
 * Gives the cards, deposits, stocks and dialogs of a bank named fields for the parts of their
 * layout. Nothing here fills a label, binds a button or switches a container, so the code that
 * uses a component has to do it. Fields set to null! must be assigned before use, as the compiler
 * doesn't warn about them.
 */
namespace Tovlin.Unopened.Screens;

// Components for another layout of the bank. They only hold references to their parts.

public sealed class BankCardInfo : Component
{
    public Label Money = null!;
    public Image Art = null!;
    /// <summary>
    /// May be null, as may PremiumCard, so check both before use.
    /// </summary>
    public Sprite? SimpleCard;
    public Sprite? PremiumCard;
}

public sealed class BankDepositContent : Component
{
    public Label Title = null!;
    public SceneObject LockContent = null!;
    public SceneObject Content = null!;
    public GridView DepositGrid = null!;
    public UIButton InfoButton = null!;
}

public sealed class BankDepositView : Component
{
    public Label Title = null!;
    public Label Money = null!;
    public Label ReceivedMoney = null!;
    public Label Rate = null!;
    public Slider TimeLeft = null!;
    public Image Icon = null!;
    public UIButton Claim = null!;
    public UIButton Apply = null!;
    public SceneObject TimeLeftContent = null!;
    public SceneObject MoneyContent = null!;
    public SceneObject CooldownContent = null!;
    public SceneObject MultiplierContent = null!;
    public Label CooldownTimer = null!;

    /// <summary>
    /// Assigning a deposit doesn't refresh the labels or the slider.
    /// </summary>
    public BankDepositDynamic? Deposit { get; set; }
}

public sealed class BankNodeView : Component
{
    public UIButton Button = null!;
    public Label Info = null!;
    public Label Profit = null!;
}

public sealed class BankPremiumCard : Component
{
    public Label Price = null!;
    public UIButton Buy = null!;
}

public sealed class BankStockTableView : Component;

public sealed class BankStockView : Component;

public sealed class StockBuyerView : Component
{
    public enum Result
    {
        None = 0,
        Buy = 1,
        Sell = 2,
        Close = 3,
    }
}

public sealed class DepositDialog : Component
{
    /// <summary>
    /// Close is 2 here but 3 in StockBuyerView.Result, so don't convert one into the other by
    /// number.
    /// </summary>
    public enum Result
    {
        None = 0,
        Invest = 1,
        Close = 2,
    }
}
