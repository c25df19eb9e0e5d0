using System.Numerics;
using R3;

namespace Tovlin.Progression.Goals;

/// <summary>The data of goals.</summary>
public static class GoalContainer
{
    /// <summary>Their table lies in the static data itself.</summary>
    public sealed class Static;

    public sealed class Dynamic
    {
        /// <summary>The row of the present goal in its table.</summary>
        public int GoalIndex;

        /// <summary>None after the last one.</summary>
        public GoalEntity? Goal;

        /// <summary>Where stars fly to; the main screen tells it.</summary>
        public Vector3 StarIconPosition;

        /// <summary>A door to the battle pass and its alert, for a view of goals that has one of its own.</summary>
        public SceneObject? BattlePass;
        public AlertView? BattlePassAlert;

        /// <summary>The goal of this row is reached, or lies behind.</summary>
        public bool HasReached(int index) => GoalIndex > index || (GoalIndex == index && Goal?.Status == GoalStatus.Completed);
    }

    public sealed class Events
    {
        public Subject<Unit> GoalsChanged = new();

        /// <summary>The goal is reached and can be claimed.</summary>
        public Subject<Unit> GoalReady = new();

        /// <summary>The goal was claimed.</summary>
        public Subject<Unit> GoalCompleted = new();
    }
}
