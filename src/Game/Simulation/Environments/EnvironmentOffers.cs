namespace Tovlin.Simulation.Environments;

/// <summary>Belongings that are offered for a limited time.</summary>
internal sealed class EnvironmentOffers(Context context)
{
    private readonly EnvironmentContainer.Events _events = context.Events.Environment;

    private List<EnvOfferReward> Offers => context.DynamicData.Environment.ActiveOffers;

    /// <summary>The offer of this belonging, even if it has run out and <see cref="RemoveExpired"/> has not run since.</summary>
    public EnvOfferReward? Find(string id) => Offers.Find(offer => offer.Prototype.ID == id);

    /// <summary>Offers a belonging and returns the offer, or the one that exists already. Null if no belonging has this id.</summary>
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
