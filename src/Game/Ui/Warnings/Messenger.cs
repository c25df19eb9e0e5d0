namespace Tovlin.Ui.Warnings;

/// <summary>Shows a warning as the words of someone who knows the hero.</summary>
public sealed class Messenger : Component
{
    public const string Cat = "action_event_cat";
    public const string Dot = "action_event_26";
    public const string Robin = "action_event_16";

    public Image Home = null!;
    public Image Guest = null!;

    /// <summary>
    /// The messenger as an animated figure, as she looks at present. The cat has no figure and is shown by <see cref="Guest"/>.
    /// </summary>
    public Figure Person = null!;
    public Label Words = null!;

    /// <summary>Returns an action that draws the messenger and the words in the place of a dialog's text.</summary>
    public static Action<SceneObject> Says(string words, string guest, Context context) =>
        place => World.Current.Views.Create("dialogs/Messenger", place).Get<Messenger>()!.Fill(words, guest, context);

    private void Fill(string words, string guest, Context context)
    {
        Words.Text = words;
        var sprites = context.Services.Sprites;
        sprites.SetHomeInStory(Home, context.DynamicData.Environment[PropertyType.Home].Current.Key, guest)
            .Forget("showing the home behind a messenger");
        var isFigure = context.Services.RelationAnimation.DressGuest(Person, guest);
        Guest.Object.SetActive(!isFigure);
        if (isFigure)
            Person.Play("worry", loop: true);
        else
            sprites.SetEventCharacterSprite(Guest, guest, isSerious: true).Forget("showing the guest who brings a warning");
    }
}
