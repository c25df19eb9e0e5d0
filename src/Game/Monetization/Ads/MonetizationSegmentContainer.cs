namespace Tovlin.Monetization.Ads;

public static class MonetizationSegmentContainer
{
    public sealed class Dynamic
    {
        /// <summary>The kind of player that this one is. Chosen once, when the game starts.</summary>
        public SegmentData Current = new();
        public int DayWithoutIap;
    }
}
