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

        /// <summary>The index of the line that is marked at first. It isn't chosen until the player taps it.</summary>
        public int DefaultIndex = -1;
        public bool HaveCloseButton;
    }
}

public sealed class ChooseOptionView : GameBehaviour
{
    public Button Button = null!;
    public Label Text = null!;

    /// <summary>The mark of the chosen line.</summary>
    public SceneObject Active = null!;

    public int Index { get; set; }
}
