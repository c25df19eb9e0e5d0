using System.Numerics;
using R3;

namespace Tovlin.Progression.Goals;

/// <summary>The data of goals.</summary>
public static class GoalContainer
{
    /// <summary>Empty, because the table of goals is a field of <see cref="StaticData"/>.</summary>
    public sealed class Static;

    public sealed class Dynamic
    {
        /// <summary>The index of the present goal in the table.</summary>
        public int GoalIndex;

        /// <summary>The present goal; null after the last one.</summary>
        public GoalEntity? Goal;

        /// <summary>The place on the screen to which stars fly. The main screen sets it.</summary>
        public Vector3 StarIconPosition;

        /// <summary>
        /// The button of the battle pass and its alert, for a view of goals that has its own. The present one doesn't, so both are null.
        /// </summary>
        public SceneObject? BattlePass;
        public AlertView? BattlePassAlert;

        /// <summary>Whether the player has reached the goal with this index, claimed or not.</summary>
        public bool HasReached(int index) => GoalIndex > index || (GoalIndex == index && Goal?.Status == GoalStatus.Completed);
    }

    public sealed class Events
    {
        public Subject<Unit> GoalsChanged = new();

        /// <summary>Comes when the player has reached the goal and can claim it.</summary>
        public Subject<Unit> GoalReady = new();

        /// <summary>Comes when the player has claimed the goal.</summary>
        public Subject<Unit> GoalCompleted = new();
    }
}
