namespace Tovlin.Monetization.Ads;

public static class MonetizationSegmentContainer
{
    public sealed class Dynamic
    {
        /// <summary>The player's segment, which is chosen when the game starts.</summary>
        public SegmentData Current = new();

        /// <summary>Unused.</summary>
        public int DayWithoutIap;
    }
}
