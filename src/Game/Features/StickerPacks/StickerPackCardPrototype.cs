/*
 * Describes a sticker pack, looked up by its queued id when opened.
 */
namespace Tovlin.Features.StickerPacks;

public sealed class StickerPackCardPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>
    /// Anything but "BluePack" or "PurplePack" shows the green picture.
    /// </summary>
    public string Icon { get; set; } = "";

    public string Description { get; set; } = "";

    public int CardsCount { get; set; }
}
