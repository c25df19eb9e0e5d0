namespace Tovlin.Progression.Stories;

/// <summary>
/// A part of a story's window, which is higher or lower once the answer has been given: the picture gets the room of the other answers.
/// </summary>
public sealed class StoryRoom : Behaviour
{
    public float Afterwards;

    private float? _before;

    private LayoutItem Item => Object.GetOrAdd<LayoutItem>();

    public void TurnPage(float seconds)
    {
        _before ??= Item.MinHeight;
        Tween.Value(() => Item.MinHeight, height => Item.MinHeight = height, Afterwards, seconds).BoundTo(this);
    }

    public void TurnBack() => Item.MinHeight = _before ?? Item.MinHeight;
}
