using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>A text that the player writes. Draws it itself, with caret and selection.</summary>
public sealed class TextField : Behaviour
{
    public event Action<string>? TextChanged;

    /// <summary>Return was pressed in a field of one line.</summary>
    public event Action<string>? Submitted;

    public string Text
    {
        get;
        set
        {
            field = value;
            TextChanged?.Invoke(value);
        }
    } = "";

    /// <summary>Characters as a reader counts them; 0 is no limit.</summary>
    public int CharacterLimit { get; set; }

    public bool IsMultiline { get; set; }

    public bool Interactable { get; set; } = true;

    /// <summary>Shown while the field is empty.</summary>
    public SceneObject? Placeholder { get; set; }

    /// <summary>Typed text goes here.</summary>
    public bool IsFocused { get; private set; }

    public void Focus() => IsFocused = true;

    public void Unfocus()
    {
        IsFocused = false;
        Submitted?.Invoke(Text);
    }
}
