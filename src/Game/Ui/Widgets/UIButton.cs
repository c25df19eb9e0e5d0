using R3;

namespace Tovlin.Ui.Widgets;

/// <summary>
/// The component of every button in a template. It finds the button's label and picture, and reports when the button is switched on or off.
/// </summary>
[ComesWith("button")]
public class UIButton : ButtonStateAndSounds
{
    private const string ClickAreaName = "[]";
    private const float ClickAreaReach = 40;

    /// <summary>Whether the button takes taps even while it looks switched off, so that a tap can explain why.</summary>
    [Wired]
    protected bool _alwaysInteractable;

    private bool? _cachedInteractable;

    /// <summary>Reports each change of <see cref="Interactable"/>.</summary>
    public Subject<bool> OnInteractableChangedEvent { get; } = new();

    /// <summary>Holds the label: the first one inside, unless the template names another. Null if the button has no label.</summary>
    public UIText? UiText => field is { Text.IsDestroyed: false } ? field : field = FindText();

    /// <summary>Holds the picture or panel that the player sees as the button. Null if there is none.</summary>
    public UIImage? UiBg => field is { Image.IsDestroyed: false } ? field : field = FindFace();

    /// <summary>The label with the button's text.</summary>
    public Label? Label => UiText?.Text;

    public bool Interactable
    {
        get => _cachedInteractable ??= Button.Interactable;
        set
        {
            if (value == Interactable)
                return;
            _cachedInteractable = value;
            if (!_alwaysInteractable)
                Button.Interactable = value;
            OnInteractableChange(value);
            OnInteractableChangedEvent.OnNext(value);
        }
    }

    /// <summary>Whether taps a little beyond the edges count, too. For small buttons.</summary>
    public bool ClickArea
    {
        get => ClickAreaObject is not null;
        set
        {
            if (!value)
            {
                ClickAreaObject?.DestroyNow();
                return;
            }

            var area = ClickAreaObject ?? new(ClickAreaName, Object);
            area.GetOrAdd<InvisibleUIGraphic>();
            area.GetOrAdd<LayoutItem>().Ignore = true;
            area.Placement.Fill(-ClickAreaReach);
        }
    }

    private SceneObject? ClickAreaObject => Object.Children.FirstOrDefault(child => child.Name == ClickAreaName);

    /// <summary>Prepares a button that was built in code: its first picture becomes the face, its first label the text.</summary>
    public void Init()
    {
        var button = Button;
        if (GetInChildren<Image>() is { } image)
            button.Face = Object.GetOrAdd<UIImage>().Image = image;
        if (GetInChildren<Label>() is not { } label)
            return;
        Object.GetOrAdd<UIText>().Text = label;
        StrethText(label);
        AssignAtlas();
    }

    /// <summary>Lets the label show the game's small pictures by their tags.</summary>
    public void AssignAtlas() => Label?.ReadsTags = true;

    /// <summary>
    /// Sets what a click does, and removes all actions that code has bound before. For buttons that are bound again at every show.
    /// </summary>
    public void ReBind(Action? callback) => Button.ReBind(callback);

    /// <summary>Gives the button another style of the theme. Its size stays.</summary>
    public void Dress(string style)
    {
        if (Get<ButtonDress>() is { } dress)
            dress.Style = World.Views.Theme.Buttons[style];
        else
            Log.Error($"{this} has no style, so it can't get another one", this);
    }

    protected virtual void OnInteractableChange(bool isInteractable)
    {
    }

    private static void StrethText(Label label) => label.Placement.Fill();

    private UIText? FindText()
    {
        if ((Get<UIText>()?.Text.OrNull() ?? GetInChildren<Label>(includeInactive: true)) is not { } label)
            return null;
        var holder = Object.GetOrAdd<UIText>();
        holder.Text = label;
        return holder;
    }

    private UIImage? FindFace()
    {
        if ((Get<UIImage>()?.Image.OrNull() ?? Button.Face) is not { } face)
            return null;
        var holder = Object.GetOrAdd<UIImage>();
        holder.Image = face;
        return holder;
    }
}
