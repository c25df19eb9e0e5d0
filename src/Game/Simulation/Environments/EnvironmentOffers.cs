namespace Tovlin.Simulation.Environments;

/// <summary>Single things that are offered for a while.</summary>
internal sealed class EnvironmentOffers(Context context)
{
    private readonly EnvironmentContainer.Events _events = context.Events.Environment;

    private List<EnvOfferReward> Offers => context.DynamicData.Environment.ActiveOffers;

    /// <summary>Also finds one that has run out and was not swept away yet.</summary>
    public EnvOfferReward? Find(string id) => Offers.Find(offer => offer.Prototype.ID == id);

    /// <summary>While the thing is offered already, that offer stays as it is. Null for an unknown one.</summary>
    public EnvOfferReward? Create(string id)
    {
        var prototype = context.StaticData.Environments.GetById(id);
        Log.Info("EnvOffer: " + prototype?.ID);
        if (prototype is null)
            return null;
        if (Find(id) is { } active)
            return active;

        var offer = new EnvOfferReward(prototype, GameClock.Now.AddSeconds(context.StaticData.GeneralSettings.EnvironmentOfferDuration));
        Offers.Add(offer);
        _events.OnOfferAdded.OnNext(offer);
        return offer;
    }

    public void Remove(string id)
    {
        if (Find(id) is not { } offer)
            return;
        Offers.Remove(offer);
        _events.OnOfferRemoved.OnNext(offer);
    }

    public void RemoveExpired() => Offers.RemoveAll(offer => offer.IsExpired);
}
