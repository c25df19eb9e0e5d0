namespace Tovlin.Features.StickerPacks;

/// <summary>A closed pack in the light, and then its cards.</summary>
public sealed class StickerPackWindowView : BaseDialogView
{
    public Group StickerPackCanvasGroup = null!;
    public Placement StickerPack = null!;
    public Image StickerPackImage = null!;
    public Sprite Green = null!;
    public Sprite Blue = null!;
    public Sprite Purple = null!;
    public Group TapAreaCanvasGroup = null!;
    public UiTapArea TapArea = null!;
    public GridView Grid = null!;
    public Group GridCanvasGroup = null!;

    public override ViewType Type => TovlinViewType.StickerPackWindowView;

    public Sprite PictureOf(string icon) => icon switch
    {
        "BluePack" => Blue,
        "PurplePack" => Purple,
        _ => Green,
    };
}

/// <summary>A card that has just come out of a pack.</summary>
public sealed class StickerPackCardView : Component
{
    public Placement Back = null!;
    public Image Icon = null!;
    public Label Title = null!;

    /// <summary>He hasn't had it before.</summary>
    public SceneObject NewText = null!;

    public Placement Transform => Placement;
}
