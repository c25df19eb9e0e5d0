namespace Tovlin.Progression.Stories;

/// <summary>
/// The height of a part of a story's window. The fewer answers there are, and above all when one has been given, the more room has the
/// picture; together the parts stay as high as they were.
/// </summary>
public sealed class StoryRoom : Behaviour
{
    /// <summary>With three answers.</summary>
    public float Crowded;
    public float Afterwards;

    private float? _usual;

    private LayoutItem Item => Object.GetOrAdd<LayoutItem>();

    public void Begin(bool isCrowded)
    {
        _usual ??= Item.MinHeight;
        Item.MinHeight = isCrowded ? Crowded : _usual.Value;
    }

    public void TurnPage(float seconds) =>
        Tween.Value(() => Item.MinHeight, height => Item.MinHeight = height, Afterwards, seconds).BoundTo(this);
}
