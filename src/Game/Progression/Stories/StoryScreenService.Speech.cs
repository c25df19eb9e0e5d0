namespace Tovlin.Progression.Stories;

/// <content>Whose words they are: a bubble ends at whoever speaks, be it a crab, or somebody in a scene far from home.</content>
public sealed partial class StoryScreenService
{
    private const float Edge = 24;
    private const float TailLength = 36;

    /// <summary>From the place of the tail to its tip.</summary>
    private const float TailTip = 48;

    /// <summary>The tail stays away from the round corners.</summary>
    private const float TailEdge = 70;

    /// <summary>Glad people jump.</summary>
    private const float Leap = 60;

    /// <summary>What a grown-up's head takes of his picture: where it ends, and from its middle to the side.</summary>
    private const float HeadTop = 0.92f;
    private const float HeadSide = 0.12f;

    /// <summary>The bubble hangs over a head if there is room, else beside it, and always over those who only listen.</summary>
    private void PointAtSpeaker(Placement bubble, Placement tail)
    {
        var picture = bubble.Object.Parent!;
        var size = bubble.Object.Get<LayoutGroup>()!.Measure(float.MaxValue);
        var speaker = FindSpeaker();
        var head = HeadOf(speaker.Placement, speaker is Image ? HeroLooks.Loaded.GuestSizes.GetValueOrDefault(_story.Key, 1) : 1);
        var (width, height) = (picture.Placement.Width, picture.Placement.Height);
        var isOver = head.YMax + TailLength + size.Y + Leap < height;

        var free = width - size.X - 2 * Edge;
        var share = Math.Clamp(0.5f + (isOver ? head.Center.X : head.XMin - size.X / 2) / free, 0, 1);
        var space = new Rect(Edge - width / 2 + share * free, 0, size.X, height);
        var listeners = picture.GetAllInChildren<Figure>().Where(figure => figure != speaker).Select(figure => HeadOf(figure.Placement));
        var bottom = listeners.Where(space.Overlaps).Select(listener => listener.YMax).Append(isOver ? head.YMax : head.Center.Y).Max();

        // With this pivot it stays inside, however long the words are.
        bubble.Pivot = new(share, 1);
        bubble.AnchoredPosition = new((share - 0.5f) * (width - 2 * Edge), Math.Min(bottom + TailLength + size.Y, height - Edge));

        var tip = (isOver ? head.Center.X : head.XMin) - space.XMax - TailTip;
        tail.AnchoredPosition = tail.AnchoredPosition with { X = Math.Clamp(tip, TailEdge - size.X, -TailEdge) };

        // Seen from the middle of the picture's lower edge.
        Rect HeadOf(Placement person, float tallness = 1)
        {
            var (body, all) = (person.CanvasBounds(), picture.Placement.CanvasBounds());
            var (side, top) = (body.Height * HeadSide, body.Height * HeadTop * tallness);
            return new(body.Center.X - all.Center.X - side, body.Y - all.Y + top - 2 * side, 2 * side, 2 * side);
        }
    }

    /// <summary>Whoever isn't in the scene speaks from where guests stand.</summary>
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
