namespace Tovlin.Progression.Stories;

/// <summary>
/// Sets the height of one part of the story window. The picture is low while there are three answers, and highest when the player has
/// answered. All parts together always have the same height.
/// </summary>
public sealed class StoryRoom : Behaviour
{
    /// <summary>The height while there are three answers.</summary>
    public float Crowded;
    public float Afterwards;

    private float? _templateHeight;

    private LayoutItem Item => Object.GetOrAdd<LayoutItem>();

    public void Begin(bool isCrowded)
    {
        _templateHeight ??= Item.MinHeight;
        Item.MinHeight = isCrowded ? Crowded : _templateHeight.Value;
    }

    public void TurnPage(float seconds) =>
        Tween.Value(() => Item.MinHeight, height => Item.MinHeight = height, Afterwards, seconds).BoundTo(this);
}
