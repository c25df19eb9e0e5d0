using R3;

namespace Tovlin.App.Data;

public static class GameTriggerContainer
{
    /// <summary>Which one-time events of a life have happened; saved as it is.</summary>
    public sealed class Dynamic
    {
        public Dictionary<string, bool> Events = [];

        /// <summary>Whether the trigger has fired. An unknown trigger hasn't.</summary>
        public bool IsActivate(string id) => Events.GetValueOrDefault(id);

        public bool IsActivate(GameTriggerType type) => IsActivate(type.ID);
    }

    public sealed class Events
    {
        public Subject<string> OnActivate = new();
    }
}
