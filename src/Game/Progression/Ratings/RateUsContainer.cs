namespace Tovlin.Progression.Ratings;

/// <summary>The data of rating the game.</summary>
[Pending("rating the game")]
public sealed class RateUsContainer
{
    public sealed class Dynamic
    {
        /// <summary>It is time to ask for a rating.</summary>
        public bool IsNeedRate;
    }
}
