/*
 * Groups the data for advert rows by kind. Just Static holds anything: the path name "AdCascade"
 * and a repository that starts empty.
 */
namespace Tovlin.Monetization.Adverts;

/// <summary>The data of rows of adverts.</summary>
[Pending("rows of adverts")]
public sealed class AdCascadeContainer
{
    public sealed class Static
    {
        public const string Path = "AdCascade";

        public CollectionRepository<AdCascadePrototype> Repository = new();
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
