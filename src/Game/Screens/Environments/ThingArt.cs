namespace Tovlin.Screens.Environments;

/// <summary>The four images of a card or dialog. Each kind of thing uses the one with the right shape.</summary>
public readonly record struct ThingArt(Image All, Image RelationClothes, Image Transport, Image Home)
{
    /// <summary>Shows the image for this kind, hides the others, and returns it.</summary>
    public Image Show(PropertyType type)
    {
        var chosen = type switch
        {
            PropertyType.Home => Home,
            PropertyType.Clothes or PropertyType.Relations => RelationClothes,
            PropertyType.Transport => Transport,
            _ => All,
        };
        foreach (var image in (ReadOnlySpan<Image>)[All, RelationClothes, Transport, Home])
            image.Object.SetActive(image == chosen);
        return chosen;
    }
}
