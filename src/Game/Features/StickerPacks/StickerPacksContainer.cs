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

    /// <summary>Empty: packs are not saved, only the cards that came out of them.</summary>
    public sealed class Persistent;

    /// <summary>Empty: the events of the collection report the cards.</summary>
    public sealed class Events;
}
