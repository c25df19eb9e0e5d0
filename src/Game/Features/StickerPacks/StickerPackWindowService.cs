using System.Numerics;

namespace Tovlin.Features.StickerPacks;

/// <summary>
/// Opens the waiting packs one after another. The player taps to tear a pack open, its cards turn over, and the next tap brings the next
/// pack. The cards are in the collection before they are shown.
/// </summary>
public sealed class StickerPackWindowService(Context context, GameApi api, UiService ui)
    : BaseDialogService<StickerPackWindowView>(context, api, ui)
{
    private const int FlipStepMs = 100;
    private const int HurriedFlipSpeed = 5;
    private const float PackDrop = 500;

    /// <summary>How many packs fly to the album at normal speed; the others follow faster.</summary>
    private const int SlowFlights = 6;

    private readonly List<Entity> _entities = [];
    private Vector2 _defaultStickerPackAnchoredPosition;

    public override ViewType ViewType => TovlinViewType.StickerPackWindowView;

    private Queue<string> ToOpen => _dynamic.StickerPacks.ToOpen;

    public void Show() => DoShow().Forget("opening packs of cards");

    public void OpenCards() => Show();

    /// <summary>Opens all packs and ends when the dialog has closed. Packs that are added meanwhile are opened, too.</summary>
    public async Task DoShow()
    {
        if (ToOpen.Count == 0 || !await ShowAsyncInner())
            return;
        var view = _view;
        List<int> counts = [];
        while (view.Exists() && _api.StickerPacks.TakeNext() is var (pack, cardIds))
        {
            counts.Add(cardIds.Count);
            await OpenPack(view, pack, cardIds);
        }

        FlyToAlbum(counts).Forget("bringing cards to the album");
        var left = ToOpen.Count;
        await HideAsync();

        // Packs that were added while the dialog was closing.
        if (ToOpen.Count > left)
            await DoShow();
    }

    /// <summary>For developers: opens three packs, one of each colour.</summary>
    public void _Purple3() => OpenOneOfEach(1);

    /// <summary>For developers: opens six packs, two of each colour.</summary>
    public void _Purple6() => OpenOneOfEach(2);

    protected override Task DoFill(StickerPackWindowView view)
    {
        _entities.Clear();
        _defaultStickerPackAnchoredPosition = view.StickerPack.AnchoredPosition;
        Clean(view);
        return Task.CompletedTask;
    }

    private static Task WaitForTap(StickerPackWindowView view, Task? orElse = null)
    {
        var isTapped = false;
        view.TapArea.Object.SetActive(true);
        view.TapArea.OnDown = () =>
        {
            isTapped = true;
            view.TapArea.Object.SetActive(false);
        };
        return Flow.Until(() => isTapped || orElse is { IsCompleted: true } || !view.Exists());
    }

    private static Task ShowPack(StickerPackWindowView view)
    {
        view.StickerPackCanvasGroup.FadeTo(1, 0.2f);
        view.StickerPack.ScaleX(1, 0.2f, Ease.OutBack);
        view.StickerPack.ScaleY(1, 0.5f, Ease.OutBack);
        return Flow.Delay(200);
    }

    private static Task HidePack(StickerPackWindowView view)
    {
        view.StickerPack.MoveY(view.StickerPack.AnchoredPosition.Y - PackDrop, 0.4f, Ease.InBack);
        view.StickerPackCanvasGroup.FadeTo(0, 0.2f).After(0.15);
        return Flow.Delay(200);
    }

    private void OpenOneOfEach(int times)
    {
        foreach (var id in Enumerable.Repeat<string[]>(["Purple", "Green", "Blue"], times).SelectMany(ids => ids))
            ToOpen.Enqueue(id);
        Show();
    }

    private async Task OpenPack(StickerPackWindowView view, StickerPackCardPrototype pack, List<string> cardIds)
    {
        Clean(view);
        FillPack(view, pack, cardIds);
        _api.PlaySound("SwipeOn", 0.6f);
        await ShowPack(view);
        await WaitForTap(view);
        _api.PlaySound("PackTear");
        await HidePack(view);
        await ShowCards(view);
        await WaitForTap(view);
        HurryFlips();
    }

    private void Clean(StickerPackWindowView view)
    {
        _entities.ForEach(entity => entity.Dispose());
        _entities.Clear();
        view.StickerPack.Object.StopAnimations();
        view.TapAreaCanvasGroup.StopAnimations();
        view.StickerPack.LocalScale = Vector3.UnitZ;
        view.StickerPack.AnchoredPosition = _defaultStickerPackAnchoredPosition;
        view.StickerPackCanvasGroup.Alpha = view.GridCanvasGroup.Alpha = view.TapAreaCanvasGroup.Alpha = 0;
        view.TapArea.Object.SetActive(false);
    }

    private void FillPack(StickerPackWindowView view, StickerPackCardPrototype pack, List<string> cardIds)
    {
        var firstCopies = cardIds.Where(id => IsFirstSeenIn(cardIds, id)).ToHashSet();
        view.Grid.Bind(cardIds, (string id, StickerPackCardView cell) =>
        {
            if (!_dynamic.Collection.Cards.TryGetValue(id, out var card))
                return;
            cell.Back.Object.SetActive(true);
            cell.Title.Text = Text(card.Prototype.Name);
            cell.NewText.SetActive(firstCopies.Remove(id));
            _spriteService.SetSprite(cell.Icon, card.Prototype.Icon).Forget("showing a card");
            _entities.Add(new(card.Prototype, cell));
        });
        view.StickerPackImage.Sprite = view.PictureOf(pack.Icon);
    }

    /// <summary>
    /// Whether all the player's copies of the card come from this pack. <see cref="CollectionCardDynamic.New"/> doesn't tell that: it
    /// stays set until the player opens the album.
    /// </summary>
    private bool IsFirstSeenIn(List<string> cardIds, string id) =>
        _dynamic.Collection.Cards.TryGetValue(id, out var card) && card.Stars == 0 && card.Cards == cardIds.Count(other => other == id);

    private async Task ShowCards(StickerPackWindowView view)
    {
        view.GridCanvasGroup.Alpha = 1;
        foreach (var (i, entity) in _entities.Index())
            entity.Flip(i * FlipStepMs / 1000.0, () => _api.PlaySound("CardFlip", 0.6f));
        view.TapAreaCanvasGroup.FadeTo(1, 0.3f);

        var turned = Flow.Delay((_entities.Count + 1) * FlipStepMs);
        await WaitForTap(view, turned);
        if (!turned.IsCompleted)
            HurryFlips();
    }

    private void HurryFlips() => _entities.ForEach(entity => entity.ForceFlip());

    private async Task FlyToAlbum(List<int> counts)
    {
        foreach (var (i, count) in counts.Index())
        {
            if (_dynamic.MainScreen.View.OrNull()?.CollectionButton is { } album)
                _context.Services.FxService.CustomRewardFlyFx("Card", count, Vector3.Zero, album.Placement.Position);
            await Flow.Delay(i < SlowFlights ? 300 : 150);
        }
    }

    /// <summary>A card in the dialog.</summary>
    private sealed record Entity(CollectionCardPrototype Prototype, StickerPackCardView View)
    {
        private Sequence? _flip;

        public void Flip(double delay, Action onFaceUp) => _flip = new Sequence()
            .Wait(delay)
            .Append(View.Transform.ScaleX(0, 0.18f))
            .Call(() => View.Back.Object.SetActive(false))
            .Call(onFaceUp)
            .Append(View.Transform.ScaleX(1, 0.22f))
            .BoundTo(View);

        public void ForceFlip() => _flip?.TimeScale = HurriedFlipSpeed;

        /// <summary>Stops the animation and turns the card face down.</summary>
        public void Dispose()
        {
            _flip?.Kill();
            View.Transform.LocalScale = Vector3.One;
            View.Back.Object.SetActive(true);
        }
    }
}
