namespace Tovlin.Relations.Windows;

public sealed class ChooseOptionWindowView : BaseDialogView
{
    public GridView GridView = null!;
    public UIButton CloseButton = null!;
    public UIButton Apply = null!;

    public override ViewType Type => TovlinViewType.ChooseOptionWindowView;

    public sealed class Data : ViewData
    {
        public List<string> ListData = [];

        /// <summary>Marked at first, but not chosen until it is tapped.</summary>
        public int DefaultIndex = -1;
        public bool HaveCloseButton;
    }
}

public sealed class ChooseOptionView : GameBehaviour
{
    public Button Button = null!;
    public Label Text = null!;

    /// <summary>The mark of the chosen one.</summary>
    public SceneObject Active = null!;

    public int Index { get; set; }
}
