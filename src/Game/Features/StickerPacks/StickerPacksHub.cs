namespace Tovlin.Features.StickerPacks;

/// <summary>The queue of packs that wait to be opened. It isn't saved: unopened packs are lost when the game ends.</summary>
public sealed class StickerPacksHub : IHub
{
    private Context _context = null!;

    private Queue<string> ToOpen => _context.DynamicData.StickerPacks.ToOpen;

    private StickerPackWindowService Window => _context.Services.StickerPackWindow;

    public void Init(Context context) => _context = context;

    public void Open(string packId) => Open(packId, 1);

    public void Open(string packId, int count)
    {
        for (var i = 0; i < count; i++)
            ToOpen.Enqueue(packId);
        Window.OpenCards();
    }

    /// <summary>
    /// Takes the next pack and adds its cards to the collection. Null when no pack waits, or when it is unknown or empty.
    /// </summary>
    public (StickerPackCardPrototype Pack, List<string> CardIds)? TakeNext()
    {
        if (!ToOpen.TryDequeue(out var id) || !_context.StaticData.StickerPacks.Map.TryGetValue(id, out var pack))
            return null;
        if (_context.Api.Collections.AddCards(pack.CardsCount) is not { Count: > 0 } cards)
            return null;

        // The player sees them now, so he must not lose them any more.
        _context.Services.Save.Save();
        return (pack, cards);
    }
}
