/*
 * Fills the album screen and handles its clicks. DoFill opens the first category, and OpenTab
 * rebuilds the page: cells, tabs, tab alerts, then the top part. The lists of cells and tabs and
 * the active category are shared by all these steps, so they must describe the same page whenever
 * a click or a tick arrives. Buying a star and collecting money go through the hub and then redraw
 * only what they may have changed. A tick each second keeps the collect button in step with the
 * category's timer.
 */
using R3;

namespace Tovlin.Features.Collections;

/// <summary>The album, which shows one category at a time. Here the player buys stars and collects money.</summary>
public sealed class CollectionWindowService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<CollectionWindowView>(context, api, ui)
{
    private const int MaxStars = 3;

    private readonly List<Entity> _entities = [];
    private readonly List<TabEntity> _tabs = [];
    private string _activeCategory = "";
    /// <summary>
    /// The answer that the top part was last drawn with. OnSecond compares it with the present one
    /// to notice a change, so only FillTop sets it, together with the redraw.
    /// </summary>
    private bool _canCollect;

    public override ViewType ViewType => TovlinViewType.CollectionWindowView;

    private CollectionHub Cards => _api.Collections;

    private UiToolsHub Tools => _api.UiTools;

    private IEnumerable<string> Categories => _context.StaticData.Collection.Cards.Select(card => card.Category).Distinct();

    public void Show() => _api.Executor.AddToQueueOnce(ShowAsyncInner);

    protected override Task DoFill(CollectionWindowView view)
    {
        // The pattern rejects null, which an empty table yields, as well as an empty category
        // name. In both cases nothing is bound and no tick is subscribed, so the later methods can
        // count on a category.
        if (Categories.FirstOrDefault() is not { Length: > 0 } first)
            return Task.CompletedTask;
        view.CollectButton.ReBind(Collect);
        OpenTab(first);
        // Subscribed after OpenTab, because OnSecond needs an active category and a drawn state to
        // compare with.
        _collector.Add(_context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond()));
        WhenLanguageChanges(() => OpenTab(_activeCategory));
        return Task.CompletedTask;
    }

    private void OpenTab(string category)
    {
        // Has to come first: the steps below read the category from the field. FillTabAlerts in
        // turn needs the tab list that FillTabs has just built.
        _activeCategory = category;
        FillCells();
        FillTabs();
        FillTabAlerts();

        // After the cells are filled, so that new cards still show their mark.
        _entities.ForEach(entity => Cards.ClearNew(entity.Data));
        FillTop();
    }

    private void FillCells()
    {
        // Without this, cards of the page before would stay in the list; Collect would pay for
        // them too, and FullSet would depend on them.
        _entities.Clear();
        _view.Grid.Bind(_context.Services.Collection.CardsOf(_activeCategory), (CollectionCardDynamic card, CollectionCardView cell) =>
        {
            var entity = new Entity(card.Prototype, card, cell);
            _entities.Add(entity);
            cell.Object.Name = card.Prototype.ID;
            FillCard(entity);
            cell.UpgradeButton.ReBind(() => RaiseStar(entity));
            cell.InfoButton.ReBind(() => RaiseStar(entity));
        });
    }

    private void FillCard(Entity entity)
    {
        var (prototype, card, cell) = entity;
        var isLocked = !card.IsOwned;
        var picture = isLocked ? cell.BackIcon : cell.Icon;
        picture.Material = isLocked ? _view.SilhouetteMaterial : null;
        Tools.SetSprite(picture, prototype.Icon);
        cell.Title.Text = Text(prototype.Name);
        cell.RewardText.Text = "+<sprite name=Money> " + Cards.Reward(card).ToReadableString();
        cell.Back.Sprite = Cards.IsUpgradeViaMoney(card) ? _view.EpicBack : _view.CommonBack;
        cell.Back.Object.SetActive(isLocked);
        cell.Lock.SetActive(isLocked);
        cell.InfoButton.Object.SetActive(!isLocked);
        cell.MaxText.SetActive(Cards.IsMaxStars(card));
        cell.NewText.SetActive(card.New);
        // The index counts from 0, so a card with 2 stars gets gold at 0 and 1 and an empty star
        // at 2.
        foreach (var (i, star) in cell.Stars.Take(MaxStars).Index())
            star.Sprite = i < card.Stars ? _view.GoldStar : _view.NoStar;
        FillNextStar(card, cell);
    }

    /// <summary>Shows what the next star costs: a price, a button, or the number of missing copies.</summary>
    private void FillNextStar(CollectionCardDynamic card, CollectionCardView cell)
    {
        var (isMax, isEnough, costsMoney) = (Cards.IsMaxStars(card), Cards.EnoughToUpgrade(card), Cards.IsUpgradeViaMoney(card));
        var needed = Cards.CardsToUpgrade(card);
        // Progress is only for stars that cost copies, and only while copies are missing; once
        // there are enough, the upgrade button appears instead.
        cell.Progress.Object.SetActive(!isMax && !isEnough && !costsMoney);
        // With 2 of 5 copies the bar stands at 0.4, and with 7 of 5 it is held at 1. The lower
        // bound of 1 avoids a division by zero when no copies are needed.
        cell.Progress.Value = Math.Clamp((float)card.Cards / Math.Max(1, needed), 0, 1);
        cell.ProgressText.Text = $"{card.Cards}/{needed}";

        // A star for money keeps its button until the last star, merely disabled while it can't be
        // bought, so that the price stays visible. A star for copies shows the button only when it
        // can be raised.
        cell.UpgradeButton.Object.SetActive(costsMoney ? !isMax : isEnough);
        var words = costsMoney ? Cards.UpgradeViaMoneyCost(card).ToReadableString() : Text("ui.button.upgrade");
        SetButton(cell.UpgradeButton, isEnough, words);
        cell.PriceIcon.SetActive(costsMoney);
    }

    private void SetButton(UIButton button, bool isReady, string text)
    {
        if (isReady)
            Tools.ButtonGreen(button);
        else
            Tools.ButtonDisabled(button);
        Tools.ButtonText(button, text);
    }

    private void RaiseStar(Entity entity)
    {
        // Kept from before the call, because success is recognised by a changed count. It is also
        // the index of the star that is won: going from 1 to 2 stars animates index 1, the second
        // one.
        var stars = entity.Data.Stars;
        Cards.NewStar(entity.Data);
        FillCard(entity);
        FillTabAlerts();
        FillTop();
        if (entity.Data.Stars == stars)
            return;
        _api.Audio.PlayShortCelebrationUpgradeSound();
        entity.View.Stars.ByIndexOrDefault(stars)?.Placement.PunchScale(0.7f, 0.45f, vibrato: 1);
    }

    private void FillTabs()
    {
        _tabs.Clear();
        _view.Tabs.Bind(Categories, (string category, CollectionTabView tab) =>
        {
            var isOpen = category == _activeCategory;
            tab.Object.Name = category;
            tab.BgActive.SetActive(isOpen);
            tab.BgInactive.SetActive(!isOpen);
            tab.Button.ReBind(() => OpenTab(category));
            Tools.DoSprite(tab.Icon, category + (isOpen ? "On" : "Off"));
            _tabs.Add(new(tab, category));
        });
    }

    private void FillTabAlerts()
    {
        var alerted = Cards.AlertedCategories();
        foreach (var (tab, category) in _tabs)
            tab.Alert.SetState(alerted.Contains(category));
    }

    private void FillTop()
    {
        // Must be refreshed before FillCollectButton, which takes the colour and the text from
        // this field and doesn't ask again.
        _canCollect = Cards.CanCollect(_activeCategory);
        _view.TabTitle.Text = Text("collection.card.category." + _activeCategory);
        _view.Description.Text = Text("collection.card.desc").Format(Cards.TotalReward(_activeCategory).ToReadableString());
        _view.FullSet.SetActive(_entities.TrueForAll(entity => entity.Data.IsOwned));

        // The tab and this button never show an alert for the same category together; cards come first.
        _view.Alert.SetState(_canCollect && !Cards.HasCardAlert(_activeCategory));
        FillCollectButton();
    }

    private void FillCollectButton() => SetButton(
        _view.CollectButton,
        _canCollect,
        _canCollect ? Text("ui.button.collect") : "<sprite name=Clock> " + Cards.RestTime(_activeCategory).ToTimer());

    private void Collect()
    {
        // Asked again at the click, since the drawn state can be up to a tick old.
        if (!Cards.CanCollect(_activeCategory))
            return;
        foreach (var (prototype, card, cell) in _entities.Where(entity => entity.Data.Stars > 0))
            Cards.Collect(prototype, card.Stars, cell.Icon.Placement.Position);
        // Restarts the wait before the redraw, so that FillTop finds the category not ready and
        // shows the countdown.
        Cards.ResetTimer(_activeCategory);
        FillTop();
        FillTabAlerts();
    }

    private void OnSecond()
    {
        // A change of state redraws the top and the tab alerts. Without a change only the
        // countdown text moves on, and a category that is still ready needs nothing.
        if (Cards.CanCollect(_activeCategory) != _canCollect)
        {
            FillTop();
            FillTabAlerts();
        }
        else if (!_canCollect)
        {
            FillCollectButton();
        }
    }

    /// <summary>
    /// Ties a table row, the player's data and the cell together, so that a click can redraw its
    /// card without a search. It is valid until FillCells clears the list.
    /// </summary>
    private sealed record Entity(CollectionCardPrototype Prototype, CollectionCardDynamic Data, CollectionCardView View);

    private sealed record TabEntity(CollectionTabView View, string Category);
}
