using System.Numerics;

namespace Tovlin.Ui;

/// <summary>A bubble that says something about a thing on the screen.</summary>
public sealed class TooltipView : Component
{
    public sealed class Data
    {
        /// <summary>What it speaks of, and follows.</summary>
        public required Placement Target;

        /// <summary>The bubble lies to the left of the target.</summary>
        public bool Mirrored;

        public string Text = "";
        public Action? OnTooltipClick;

        /// <summary>With it there is a small button in the bubble.</summary>
        public Action? OnButtonClick;

        /// <summary>Seconds.</summary>
        public float Duration = 3;

        public string ButtonText = "";

        /// <summary>Moves the bubble away from the target.</summary>
        public Vector3 LocalPosition;
    }
}
