namespace Tovlin.Simulation.Environments;

/// <summary>Single things that are offered for a while.</summary>
public sealed partial class EnvironmentService
{
    /// <summary>Offers a thing. While it is offered already, that offer stays as it is. Null for an unknown one.</summary>
    public EnvOfferReward? CreateEnvOfferReward(string id)
    {
        var prototype = _static.GetById(id);
        Log.Info("EnvOffer: " + prototype?.ID);
        if (prototype is null)
            return null;
        if (Find(id) is { } active)
            return active;

        var offer = new EnvOfferReward(prototype, Time.LocalNow.AddSeconds(_context.StaticData.GeneralSettings.EnvironmentOfferDuration));
        _dynamic.ActiveOffers.Add(offer);
        _events.Environment.OnOfferAdded.OnNext(offer);
        return offer;
    }

    /// <summary>The offer was taken: the thing is in use from now on.</summary>
    public bool ActivateEnvOfferReward(string id)
    {
        if (_static.GetById(id) is not { } prototype)
            return false;
        ChangeProperty(prototype.Type, id);
        if (Find(id) is { } offer)
        {
            _dynamic.ActiveOffers.Remove(offer);
            _events.Environment.OnOfferRemoved.OnNext(offer);
        }

        return true;
    }

    public List<EnvOfferReward> GetActiveOffers() => [.. _dynamic.ActiveOffers];

    public EnvOfferReward? GetActiveOffer(PropertyType type, string id) => Find(id);

    /// <summary>Also true for one that has run out and was not swept away yet.</summary>
    public bool HasActiveOffer(string id) => Find(id) is not null;

    public void CheckExpiredOffers() => _dynamic.ActiveOffers.RemoveAll(offer => offer.IsExpired);

    private EnvOfferReward? Find(string id) => _dynamic.ActiveOffers.Find(offer => offer.Prototype.ID == id);
}
