/*
 * Holds the offers that are open now, in memory, as a list of entities that pair an offer with a
 * fixed end time and an icon. ShowIcon adds an entity, the second tick repaints its countdown and
 * removes it when time is up, and a click on the icon opens the offer's window through the hub.
 * Loading a save empties the list. The icons belong to the main screen, so they are made anew
 * whenever that screen is ready, while the end times stay.
 */
using R3;

namespace Tovlin.Monetization.IapOffers;

/// <summary>Keeps the open offers, and shows each of them as an icon with a countdown on the main screen.</summary>
public sealed class IapOffersNewService : IService
{
    private readonly Context _context;
    private readonly GameApi _api;
    private readonly List<Entity> _entities = [];

    public IapOffersNewService(Context context, GameApi api)
    {
        (_context, _api) = (context, api);
        context.Events.SaveLoad.AfterDataLoaded += _ => RemoveAll();
        context.Events.SaveLoad.LoadAfterDeath += _ => RemoveAll();
        context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond());
        context.Events.MainScreen.OnScreenReady.Subscribe(_ => _entities.ForEach(CreateView));
    }

    /// <summary>Adds the icon of an offer and starts its countdown, unless there is one already.</summary>
    public void ShowIcon(IapOffersNewPrototype offer)
    {
        if (Find(offer) is not null)
            return;
        // The end time is fixed here. Until the entity is in the list, GetEndTime counts from the
        // present moment.
        var entity = new Entity(offer, GetEndTime(offer));
        CreateView(entity);
        _entities.Add(entity);
    }

    public void RemoveIcon(IapOffersNewPrototype offer)
    {
        if (Find(offer) is not { } entity)
            return;
        entity.Release();
        _entities.Remove(entity);
    }

    /// <summary>
    /// For an open offer this is the stored time. Otherwise it moves with the clock: with a
    /// Duration of 3600, asking at 12:00 gives 13:00, and asking at 12:10 gives 13:10.
    /// </summary>
    public DateTime GetEndTime(IapOffersNewPrototype offer) => Find(offer)?.Timeout ?? GameClock.Now.AddSeconds(offer.Duration);

    /// <summary>For developers: shows the icon of an offer, whatever its conditions are.</summary>
    public void _Show()
    {
        if (_context.StaticData.IapOffersNew.Map.TryGetValue("x1.sp10", out var offer))
            ShowIcon(offer);
    }

    private Entity? Find(IapOffersNewPrototype offer) => _entities.Find(entity => entity.Prototype.ID == offer.ID);

    private void RemoveAll()
    {
        _entities.ForEach(entity => entity.Release());
        _entities.Clear();
    }

    private void CreateView(Entity entity)
    {
        // The old icon goes first, so that a second OnScreenReady doesn't leave two icons for one
        // offer.
        entity.Release();
        // Without a main screen the entity stays in the list with no icon, and OnScreenReady calls
        // this again later.
        if (_context.DynamicData.MainScreen.View.OrNull() is not { } screen)
            return;
        var icon = entity.IconView = World.Current.Views.Copy(screen.OfferIconNewTemplate, screen.OfferIconsNewContainer.Object);
        icon.Activate();
        icon.Button.ReBind(() => _api.IapOffersNew.ShowDirectOffer(entity.Prototype.ID));
        _api.UiTools.DoSprite(icon.Icon, entity.Prototype.Icon);
        entity.ShowTime();
    }

    private void OnSecond()
    {
        // Runs backwards because RemoveIcon takes the entity out of this same list, which shifts
        // the later ones down.
        for (var i = _entities.Count - 1; i >= 0; i--)
        {
            var entity = _entities[i];
            // An entity without an icon is passed over, so it isn't removed for its time either
            // until it has one again.
            if (!entity.IconView.Exists())
                continue;
            entity.ShowTime();
            if (GameClock.Now >= entity.Timeout)
                RemoveIcon(entity.Prototype);
        }
    }

    private sealed class Entity(IapOffersNewPrototype prototype, DateTime timeout)
    {
        public IapOffersNewPrototype Prototype => prototype;

        public DateTime Timeout => timeout;

        public IapOfferNewIconView? IconView { get; set; }

        public void ShowTime() => IconView?.Timer.Text = (Timeout - GameClock.Now).ToTimer();

        public void Release() => IconView.OrNull()?.Object.Destroy();
    }
}
