namespace Tovlin.Relations;

/// <summary>What a person is to the hero. Tags with the same value are equal.</summary>
public sealed class Tag(string value = "", bool isShowed = false) : IEquatable<Tag>
{
    public string Value { get; } = value;

    public bool IsShowed { get; } = isShowed;

    public bool Equals(Tag? other) => Value == other?.Value;

    public override bool Equals(object? obj) => Equals(obj as Tag);

    public override int GetHashCode() => Value.GetHashCode(StringComparison.Ordinal);
}

/// <summary>The tags that the code uses. Their values are also text keys.</summary>
public static class Tags
{
    public static readonly Tag Unknown = new("Unknown", true);
    public static readonly Tag Friend = new("Friend", true);
    public static readonly Tag GirlFriend = new("GirlFriend", true);
    public static readonly Tag Child = new("Child", true);
    public static readonly Tag Lover = new("Lover", true);
    public static readonly Tag Exes = new("Exes", true);
    public static readonly Tag Wife = new("Wife", true);
    public static readonly Tag Fiancee = new("Fiancee", true);
    public static readonly Tag Hidden = new("Hidden");
    public static readonly Tag Declined = new("Declined", true);

    private static readonly Tag[] NotAffecting = [Unknown, Friend, Exes, Hidden, Declined];

    /// <summary>Whether a person with this tag loses joy every month, and may want to break up when there is none left.</summary>
    public static bool IsAffecting(string? tag) => !Array.Exists(NotAffecting, distant => distant.Value == tag);
}
