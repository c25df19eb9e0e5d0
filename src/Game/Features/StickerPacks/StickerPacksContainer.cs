namespace Tovlin.Features.StickerPacks;

/// <summary>The data of sticker packs.</summary>
public static class StickerPacksContainer
{
    public sealed class Static
    {
        public const string StickerPacksPath = "StickerPacks";

        public Dictionary<string, StickerPackCardPrototype> Map = [];

        public async Task Load(Func<string, IPrototypeFileProvider> providerOf) =>
            Map = (await CollectionRepository<StickerPackCardPrototype>.Load(StickerPacksPath, providerOf(StickerPacksPath))).Data;
    }

    public sealed class Dynamic
    {
        /// <summary>The packs that wait to be opened.</summary>
        public Queue<string> ToOpen = [];
    }

    /// <summary>No pack is saved, only the cards that came out of it.</summary>
    public sealed class Persistent;

    /// <summary>Packs tell nothing themselves; the collection tells of their cards.</summary>
    public sealed class Events;
}
