namespace Tovlin.Progression.Stories;

/// <content>The place of speech bubbles. They point at the speaker, who can also be an animal or a person in another scene.</content>
public sealed partial class StoryScreenService
{
    private const float Margin = 24;
    private const float TailLength = 36;

    /// <summary>The distance from the tail's position to its tip.</summary>
    private const float TailTip = 48;

    /// <summary>The least distance between the tail and the bubble's sides, which have round corners.</summary>
    private const float TailEdge = 70;

    /// <summary>Free space above a head, because happy people jump.</summary>
    private const float JumpHeight = 60;

    /// <summary>Where an adult's head is, as shares of the figure's height: its top edge, and half of its width.</summary>
    private const float HeadTop = 0.92f;
    private const float HeadSide = 0.12f;

    /// <summary>
    /// Places the bubble above the speaker's head or, without enough room, beside it. It always hangs above people who only listen.
    /// </summary>
    private void PointAtSpeaker(Placement bubble, Placement tail)
    {
        var picture = bubble.Object.Parent!;
        var size = bubble.Object.Get<LayoutGroup>()!.Measure(float.MaxValue);
        var speaker = FindSpeaker();
        var head = HeadOf(speaker.Placement, speaker is Image ? HeroLooks.Loaded.GuestSizes.GetValueOrDefault(_story.Key, 1) : 1);
        var (width, height) = (picture.Placement.Width, picture.Placement.Height);
        var isOver = head.YMax + TailLength + size.Y + JumpHeight < height;

        var free = width - size.X - 2 * Margin;
        var share = Math.Clamp(0.5f + (isOver ? head.Center.X : head.XMin - size.X / 2) / free, 0, 1);
        var space = new Rect(Margin - width / 2 + share * free, 0, size.X, height);
        var listeners = picture.GetAllInChildren<Figure>().Where(figure => figure != speaker).Select(figure => HeadOf(figure.Placement));
        var bottom = listeners.Where(space.Overlaps).Select(listener => listener.YMax).Append(isOver ? head.YMax : head.Center.Y).Max();

        // The pivot keeps the bubble inside the picture, whatever the length of the text.
        bubble.Pivot = new(share, 1);
        bubble.AnchoredPosition = new((share - 0.5f) * (width - 2 * Margin), Math.Min(bottom + TailLength + size.Y, height - Margin));

        var tip = (isOver ? head.Center.X : head.XMin) - space.XMax - TailTip;
        tail.AnchoredPosition = tail.AnchoredPosition with { X = Math.Clamp(tip, TailEdge - size.X, -TailEdge) };

        // The bounds of a head, measured from the middle of the picture's lower edge.
        Rect HeadOf(Placement person, float tallness = 1)
        {
            var (body, all) = (person.CanvasBounds(), picture.Placement.CanvasBounds());
            var (side, top) = (body.Height * HeadSide, body.Height * HeadTop * tallness);
            return new(body.Center.X - all.Center.X - side, body.Y - all.Y + top - 2 * side, 2 * side, 2 * side);
        }
    }

    /// <summary>
    /// The figure or picture of the speaker. If the scene doesn't show him, the bubble points at the place where guests stand.
    /// </summary>
    private Graphic FindSpeaker()
    {
        if (_view.Guest.Object.IsActive)
            return _view.Guest;
        var person = HeroLooks.Loaded.Guests.GetValueOrDefault(_story.Key);
        var animal = PictureKeys.AddressOf(_story.Key);
        return _view.Moment.Object.GetAllInChildren<Figure>().FirstOrDefault(figure => figure.Outfit.Split(' ', '-')[0] == person)
            ?? _view.Moment.Object.GetAllInChildren<Image>().FirstOrDefault(image => image.Sprite?.Name == animal)
            ?? (Graphic)_view.CharacterIcon;
    }
}
