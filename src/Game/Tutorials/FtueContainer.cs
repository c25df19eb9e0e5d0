namespace Tovlin.Tutorials;

/// <summary>The data of the first steps of a new player.</summary>
[Pending("the first steps of a new player")]
public sealed class FtueContainer
{
    public sealed class Static
    {
        public const string Path = "FtueDefault";

        /// <summary>What a new life starts with, by name.</summary>
        public Dictionary<string, string> Map = [];
    }

    public sealed class Dynamic
    {
        public bool Completed;
    }

    public sealed class Persistent
    {
    }

    public sealed class FtueDefaultItemPrototype : IId
    {
        public string ID { get; set; } = "";

        public string Value { get; set; } = "";
    }
}
