namespace Tovlin.Monetization.Offers;

public sealed partial class OffersService
{
    /// <summary>Changes the present offer of one kind, and sends the events about it.</summary>
    public sealed class OfferManager(IapOffersDynamicManagedData slot, IapOffersManagedEventData events)
    {
        public void Load(IapOffersPersistentManagedData? record, List<OffersDynamicInfo> infos)
        {
            if (record is null)
                return;
            if (infos.Find(info => info.Prototype.ID == record.Id) is not { } offer)
            {
                Reset();
                return;
            }

            (offer.Cooldown, offer.Showed) = (record.Cooldown, record.Showed);
            (slot.Current, slot.NeedToShow) = (offer, !record.Showed && offer.ForceShowConditions is not null);
        }

        public IapOffersPersistentManagedData? GetSave() =>
            slot.Current is { } offer ? new() { Id = offer.Prototype.ID, Cooldown = offer.Cooldown, Showed = offer.Showed } : null;

        public void CompleteOffer(string id)
        {
            if (slot.Current?.Prototype.ID != id)
                return;
            (slot.Current, slot.NeedToShow) = (null, false);
            events.Disable.OnNext(null);
        }

        public void Reset() => (slot.Current, slot.NextDelayed, slot.NeedToShow, slot.LastId) = (null, null, false, "");

        /// <summary>
        /// Called once a second: continues the countdown of the present offer. If there is none, chooses the next one, which is never the
        /// same as the last one.
        /// </summary>
        public void SecondTick(List<OffersDynamicInfo> offers, Action<string> onTimerEnd)
        {
            if (slot.Current is not { } offer)
            {
                slot.NextDelayed ??= offers.Find(other => other.Prototype.ID != slot.LastId);
            }
            else if (offer.Cooldown > TimeSpan.Zero)
            {
                offer.Cooldown -= TimeSpan.FromSeconds(1);
                events.CooldownChange.OnNext(offer.Cooldown);
            }
            else
            {
                slot.Current = null;
                onTimerEnd(offer.Prototype.ID);
                events.Disable.OnNext(null);
            }
        }

        /// <summary>Makes the chosen offer available, unless there is one already. Returns whether it did.</summary>
        public bool TrySetDelayedOffer()
        {
            if (slot is not { Current: null, NextDelayed: { } offer })
                return false;
            offer.Cooldown = TimeSpan.FromSeconds(offer.Prototype.Delay);
            (slot.Current, slot.NextDelayed, slot.LastId) = (offer, null, offer.Prototype.ID);
            slot.NeedToShow = offer.Prototype.ForceShowConditions is not null;
            events.Available.OnNext(offer);
            return true;
        }
    }
}
