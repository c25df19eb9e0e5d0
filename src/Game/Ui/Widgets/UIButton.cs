using R3;

namespace Tovlin.Ui.Widgets;

/// <summary>
/// Every button of a template is one of these. It knows its words and its face, and others can follow whether it is switched on.
/// </summary>
[ComesWith("button")]
public class UIButton : ButtonStateAndSounds
{
    private const string ClickAreaName = "[]";
    private const float ClickAreaReach = 40;

    /// <summary>Stays ready for clicks while it looks switched off, to say why it is.</summary>
    [Wired]
    protected bool _alwaysInteractable;

    private bool? _cachedInteractable;

    /// <summary>Tells every change of <see cref="Interactable"/>.</summary>
    public Subject<bool> OnInteractableChangedEvent { get; } = new();

    /// <summary>Holds the words: the first label inside, unless the template names another. None for a button without words.</summary>
    public UIText? UiText => field is { Text.IsDestroyed: false } ? field : field = HoldWords();

    /// <summary>Holds what the player sees as the button. None for one that can't be seen.</summary>
    public UIImage? UiBg => field is { Image.IsDestroyed: false } ? field : field = HoldFace();

    /// <summary>The words on the button.</summary>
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

    /// <summary>Taps count a little beyond the edges. For small buttons.</summary>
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

    /// <summary>
    /// Makes a button of an object that was put together by hand: its first picture is the face, its first label the words.
    /// </summary>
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

    /// <summary>Lets the words hold the game's small pictures. All labels share them, so there is nothing to load.</summary>
    public void AssignAtlas() => Label?.ReadsTags = true;

    /// <summary>Makes this the only thing that a click does. For whatever runs at every show.</summary>
    public void ReBind(Action? callback) => Button.ReBind(callback);

    /// <summary>Gives it another button style of the theme. Its size stays.</summary>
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

    private UIText? HoldWords()
    {
        if ((Get<UIText>()?.Text.OrNull() ?? GetInChildren<Label>(includeInactive: true)) is not { } label)
            return null;
        var holder = Object.GetOrAdd<UIText>();
        holder.Text = label;
        return holder;
    }

    private UIImage? HoldFace()
    {
        if ((Get<UIImage>()?.Image.OrNull() ?? Button.Face) is not { } face)
            return null;
        var holder = Object.GetOrAdd<UIImage>();
        holder.Image = face;
        return holder;
    }
}
