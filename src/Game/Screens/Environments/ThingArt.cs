namespace Tovlin.Screens.Environments;

/// <summary>The four places for the picture of a belonging; each kind has its own shape.</summary>
public readonly record struct ThingArt(Image All, Image RelationClothes, Image Transport, Image Home)
{
    /// <summary>Shows the place of this kind, and hides the others.</summary>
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
