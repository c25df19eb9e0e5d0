namespace Tovlin.Features.StickerPacks;

/// <summary>The dialog that shows a closed pack, and then its cards.</summary>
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

/// <summary>A card that has come out of the pack.</summary>
public sealed class StickerPackCardView : Component
{
    public Placement Back = null!;
    public Image Icon = null!;
    public Label Title = null!;

    /// <summary>Shown when the player didn't have the card before.</summary>
    public SceneObject NewText = null!;

    public Placement Transform => Placement;
}
