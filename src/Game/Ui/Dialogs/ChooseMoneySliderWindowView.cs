namespace Tovlin.Ui.Dialogs;

/// <summary>The window in which the player chooses an amount of money.</summary>
public sealed class ChooseMoneySliderWindowView : BaseDialogView
{
    public Label Description = null!;
    public Label MoneyText = null!;
    public Slider Slider = null!;
    public UIButton Apply = null!;
    public UIButton Close = null!;

    public override ViewType Type => TovlinViewType.ChooseMoneySliderWindowView;

    public sealed class Data : ViewData
    {
        public double Min;
        public double Max;
        public string Description = "";

        /// <summary>Hides the cross, so that the player has to choose.</summary>
        public bool HideCloseButton;
    }
}
