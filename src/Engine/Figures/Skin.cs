namespace Tovlin.Engine.Figures;

/// <summary>An outfit, or a part of one such as a face: the picture that each slot shows.</summary>
public sealed class Skin
{
    private readonly IReadOnlyDictionary<string, FigurePicture> pictures;

    internal Skin(string name, IReadOnlyDictionary<string, FigurePicture> pictures) => (Name, this.pictures) = (name, pictures);

    public string Name { get; }

    /// <summary>This outfit, with the pictures of another one on top.</summary>
    public Skin With(Skin other)
    {
        var joined = new Dictionary<string, FigurePicture>(pictures);
        foreach (var (slot, picture) in other.pictures)
            joined[slot] = picture;
        return new($"{Name} {other.Name}", joined);
    }

    /// <summary>This outfit, with another picture in one slot.</summary>
    internal Skin With(string slot, FigurePicture picture) =>
        new(Name, new Dictionary<string, FigurePicture>(pictures) { [slot] = picture });

    internal FigurePicture? Find(string slot) => pictures.GetValueOrDefault(slot);
}
