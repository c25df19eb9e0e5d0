/*
 * Moves the size, place, scale, rotation, opacity and colour of scene objects toward their targets
 * as part of a linked group. Portion comes first and lets a value lower the group's shared portion
 * by its distance and speed; Lerp then writes the step. Both go through CurrentValue, which reads
 * the scene object itself, so a change made to it elsewhere becomes the start of the next step.
 * Placement values also turn Enabled off while their object is gone, which makes Portion and Lerp
 * skip them.
 */
using System.Numerics;

namespace Tarnwick.Codec.Lerps;

// Linked values of scene objects. If the object is missing, the value counts as being at its target.
public static partial class LinkedLerp
{
    public class RectTransformSizeDelta(Placement? transform, float maxSpeed) : BaseVector2Lerp(maxSpeed)
    {
        public override bool Enabled => base.Enabled && transform?.Object.Exists() == true;

        public override Vector2 CurrentValue
        {
            get => transform?.SizeDelta ?? TargetValue;
            set => transform?.SizeDelta = value;
        }

        protected override string Name_Internal => "Size Delta";

        /// <summary>
        /// The current height becomes the target height, so only the width moves: at (100, 40), a
        /// target of 200 gives (200, 40). It replaces a height target set earlier, so calling
        /// PortionX and PortionY in turn doesn't move both.
        /// </summary>
        public void PortionX(LerpData ld, float targetValueX) => Portion(ld, CurrentValue with { X = targetValueX });

        public void PortionY(LerpData ld, float targetValueY) => Portion(ld, CurrentValue with { Y = targetValueY });
    }

    /// <summary>
    /// The base for values of a placement. If the placement is already at its target, it isn't written at all, not even in the first pass.
    /// </summary>
    public abstract class TransformBase<T>(Placement? placement, float maxSpeed) : BaseLerpGeneric<T>(maxSpeed)
        where T : struct
    {
        public Placement? transform = placement;

        public override bool Enabled => base.Enabled && transform?.Object.Exists() == true;

        /// <summary>
        /// Starts at the default of T, so a position or scale moves to zero until a target is set.
        /// TransformLocalRotation sets its own in the constructor.
        /// </summary>
        public override T TargetValue { get; set; }

        protected string ObjectName => transform?.Object.OrNull()?.Name ?? "NULL TF";

        /// <summary>
        /// The base would write once while defaultSet is false, even at the target. A skipped first
        /// pass still reports to the LerpData, because Lerp checks defaultSet as well.
        /// </summary>
        protected override bool LerpInternal(float linkedPortion) => !HasArrived && base.LerpInternal(linkedPortion);
    }

    public abstract class TransformVector3Base(Placement? placement, float maxSpeed) : TransformBase<Vector3>(placement, maxSpeed);

    public abstract class TransformQuaternionBase(Placement? placement, float maxSpeed) : TransformBase<Quaternion>(placement, maxSpeed);

    public class TransformLocalScale(Placement? placement, float maxSpeed) : TransformVector3Base(placement, maxSpeed)
    {
        public override Vector3 CurrentValue
        {
            get => transform?.LocalScale ?? TargetValue;
            set => transform?.LocalScale = value;
        }

        protected override string Name_Internal => "Local Scale";
    }

    public class TransformPosition(Placement? placement, float maxSpeed) : TransformVector3Base(placement, maxSpeed)
    {
        public override Vector3 CurrentValue
        {
            get => transform?.Position ?? TargetValue;
            set => transform?.Position = value;
        }

        protected override string Name_Internal => "Position";
    }

    public class TransformLocalPosition(Placement? placement, float maxSpeed) : TransformVector3Base(placement, maxSpeed)
    {
        public override Vector3 CurrentValue
        {
            get => transform?.LocalPosition ?? TargetValue;
            set => transform?.LocalPosition = value;
        }

        protected override string Name_Internal => "Local Position " + ObjectName;
    }

    public sealed class TransformLocalRotation : TransformQuaternionBase
    {
        /// <summary>
        /// The target starts at the placement's present rotation, so nothing turns until another is
        /// set, and the default quaternion of zeros is never interpolated.
        /// </summary>
        public TransformLocalRotation(Placement? placement, float maxSpeed)
            : base(placement, maxSpeed) => TargetValue = Rotations.FromDegrees(placement?.LocalRotation ?? Vector3.Zero);

        public override Quaternion CurrentValue
        {
            // The placement stores angles, so each read converts them and may give the negative of
            // the quaternion that was written. ValueKind compares rotations by angle, which treats
            // the two as equal.
            get => transform is null ? TargetValue : Rotations.FromDegrees(transform.LocalRotation);
            set => transform?.LocalRotation = Rotations.ToDegrees(value);
        }

        protected override string Name_Internal => "Local Rotation" + ObjectName;
    }

    /// <param name="disableInteractivityOnFade">Whether the group ignores taps while it fades out, until its opacity rises again.</param>
    public class CanvasGroupAlpha(Group? canvasGroup, float maxSpeed = 1, bool disableInteractivityOnFade = false) : BaseFloatLerp(maxSpeed)
    {
        public CanvasGroupAlpha()
            : this(null)
        {
        }

        public Group? CanvasGroup { get; set; } = canvasGroup;

        public override float TargetValue { get; set; }

        public override float CurrentValue
        {
            get => CanvasGroup.OrNull()?.Alpha ?? TargetValue;
            set
            {
                if (CanvasGroup.OrNull() is not { } group)
                    return;
                // This must run before Alpha is written, since it compares the new value with the
                // old one. A step from 0.8 to 0.6 turns both flags off, one from 0.2 to 0.3 turns
                // them on, and about 1 turns them on whatever the old opacity was.
                if (disableInteractivityOnFade)
                    group.Interactable = group.BlocksPointer = LerpUtils.Approximately(value, 1) || group.Alpha < value;
                group.Alpha = value;
            }
        }

        protected override string Name_Internal => "Graphic Alpha";
    }

    public partial class GraphicAlpha(Graphic? graphic) : BaseFloatLerp, ICfgCustom
    {
        /// <summary>Whether a graphic that is assigned before the first pass starts invisible.</summary>
        public bool setZeroOnStart = true;

        public GraphicAlpha()
            : this(null)
        {
        }

        public Graphic? Graphic
        {
            get;
            set
            {
                field = value;
                // Hiding the graphic also marks the first pass as over, so a graphic assigned
                // later keeps its opacity. The field must be set first, because TryStartUnseen
                // writes through it. A graphic given to the constructor doesn't pass through this
                // setter.
                defaultSet |= TryStartUnseen();
            }
        } = graphic;

        public override float TargetValue { get; set; }

        public override float CurrentValue
        {
            get => Graphic.OrNull()?.Alpha ?? TargetValue;
            set => TwEngine.TrySetAlpha(Graphic, value);
        }

        protected override string Name_Internal => "Graphic Alpha";

        public virtual void DecodeInternal(CfgData data)
        {
            // Tags come first, since "zero" decides whether the graphic is hidden. Hiding it here
            // doesn't set defaultSet, so the first pass is still to come.
            this.DecodeTagsFrom(data);
            TryStartUnseen();
        }

        public override CfgEncoder Encode() => new CfgEncoder().Add("bb", base.Encode).Add_Bool("zero", setZeroOnStart);

        public override void DecodeTag(string key, CfgData data)
        {
            // "bb" holds what BaseFloatLerp wrote, with its own "b" inside. A "b" outside "bb" is
            // read too, through the last branch.
            if (key == "bb")
                data.ToDelegate(base.DecodeTag);
            else if (key == "zero")
                setZeroOnStart = data.ToBool();
            else
                base.DecodeTag(key, data);
        }

        private bool TryStartUnseen()
        {
            if (!setZeroOnStart || defaultSet)
                return false;
            CurrentValue = 0;
            return true;
        }
    }

    public class GraphicColor(Graphic? graphic) : BaseColorLerp
    {
        public Graphic? graphic = graphic;

        public GraphicColor()
            : this(null)
        {
        }

        public override Color CurrentValue
        {
            get => graphic.OrNull()?.Color ?? TargetValue;
            set => TwEngine.TrySetColor_RGBA(graphic, value);
        }

        protected override string Name_Internal => "Graphic Color";
    }
}
