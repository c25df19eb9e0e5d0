/*
 * Draws the developer pages and list rows for values that move towards a target. BaseLerp draws
 * the mode and, where it applies, the speed limit; subclasses extend its page or replace its row,
 * and several add a field for the target. Such fields go through EditTarget, which lends the
 * target to a widget by reference and takes the result back through a setter. InspectWithTarget
 * joins the base page and this field for vectors and rotations.
 */
namespace Tarnwick.Codec.Lerps;

public static partial class LinkedLerp
{
    public partial class BaseLerp : ITAVI, ITAVI_ListInspect
    {
        public virtual void Inspect()
        {
            Name_Internal.TaviLabel().Write_ForCopy().Nl();
            "Lerp Speed Mode ".TaviLabel(110).Edit_Enum(ref lerpMode);
            DrawWhetherPossible();
            tavi.Nl();
            if (lerpMode is LerpSpeedMode.UnlinkedSpeed or LerpSpeedMode.SpeedThreshold)
                (lerpMode == LerpSpeedMode.UnlinkedSpeed ? "Speed" : "Max Speed").TaviLabel(90).Edit(ref SpeedLimit).Nl();
        }

        public virtual void InspectInList(ref int edited, int index)
        {
            DrawWhetherPossible();
            // A row offers one field: the limit in the two modes that use it, otherwise the mode.
            // To leave one of these two modes, the developer has to open the page.
            if (lerpMode is LerpSpeedMode.UnlinkedSpeed or LerpSpeedMode.SpeedThreshold)
                (Name_Internal + (lerpMode == LerpSpeedMode.UnlinkedSpeed ? " Speed" : " Thld")).TaviLabel(200).Edit(ref SpeedLimit);
            else
                (Name_Internal + " Mode").TaviLabel(200).Edit_Enum(ref lerpMode);
            tavi.ClickEnter(ref edited, index);
        }

        private void DrawWhetherPossible() => (Enabled ? Icon.Active : Icon.InActive).Draw(Enabled ? "Lerp Possible" : "Lerp Not Possible");
    }

    public partial class BaseLerpGeneric<T>
    {
        protected ChangesToken EditTarget(tavi.Widget<T> widget) => tavi.Through(TargetValue, target => TargetValue = target, widget);

        /// <summary>Draws the page of a value. If the developer changes how it moves, it stops where it is.</summary>
        protected void InspectWithTarget(Action basePage, tavi.Widget<T> widget)
        {
            // Must be created before the base page is drawn, since it reports the changes made
            // from then on.
            var changed = tavi.ChangeTrackStart();
            basePage();
            // The target is edited only after this check, so a newly entered target isn't
            // replaced. A value at 3 on its way to 10 gets the target 3 when its mode changes.
            if (changed)
                TargetValue = CurrentValue;
            if (lerpMode != LerpSpeedMode.LerpDisabled)
                EditTarget(widget).Nl();
        }
    }

    public partial class BaseFloatLerp
    {
        public override void Inspect()
        {
            base.Inspect();
            TwGeneral.F("{0} => {1}", CurrentValue, TargetValue).TaviLabel().Nl();
        }
    }

    public partial class FloatValue
    {
        /// <summary>
        /// Replaces the base row, so the target is edited here, while mode and speed are found on
        /// the page only.
        /// </summary>
        public override void InspectInList(ref int edited, int index)
        {
            var label = Name_Internal.TaviLabel().ApproxWidth();
            EditTarget((ref target) => minMax ? label.Edit(ref target, min, max) : label.Edit(ref target));
            tavi.ClickEnter(ref edited, index);
        }
    }

    public partial class BaseColorLerp
    {
        public override void Inspect()
        {
            base.Inspect();
            EditTarget(tavi.Edit).Nl();
        }
    }

    public partial class BaseVector2Lerp
    {
        /// <summary>
        /// A delegate to base.Inspect calls the base version although this method overrides it, so
        /// the page doesn't call itself.
        /// </summary>
        public override void Inspect() => InspectWithTarget(base.Inspect, (ref target) => "Target".TaviLabel(70).Edit(ref target));

        public override void InspectInList(ref int edited, int index)
        {
            // The base row can change the mode or the limit, so the value is stopped here as it is
            // on the page.
            var changed = tavi.ChangeTrackStart();
            base.InspectInList(ref edited, index);
            if (changed)
                TargetValue = CurrentValue;
        }
    }

    public partial class Vector3Value
    {
        public override void Inspect() => InspectWithTarget(base.Inspect, (ref target) => "Target".TaviLabel(70).Edit(ref target));
    }

    public partial class BaseQuaternionLerp
    {
        public override void Inspect() => InspectWithTarget(base.Inspect, (ref target) => "Target".TaviLabel(70).Edit(ref target));
    }

    public partial class QuaternionValue
    {
        public override void InspectInList(ref int edited, int index)
        {
            EditTarget((ref target) => Name_Internal.TaviLabel().ApproxWidth().Edit(ref target));
            tavi.ClickEnter(ref edited, index);
        }
    }

    public partial class GraphicAlpha
    {
        public override void Inspect()
        {
            base.Inspect();
            "Set zero On Start".TaviLabel().ToggleIcon(ref setZeroOnStart).Nl();
        }
    }

    public partial class ShaderFloat
    {
        public override void Inspect()
        {
            base.Inspect();
            EditTarget((ref target) => "Target".TaviLabel(70).Edit(ref target)).Nl();
            // Writes straight to latestValue and leaves the target as it is, so this edit makes
            // the value jump instead of move.
            tavi.Through(CurrentValue, value => Property.latestValue = value, (ref value) => "Value".TaviLabel(60).Edit(ref value)).Nl(Set);
        }
    }

    public partial class BaseMaterialTextureTransition
    {
        public override void Inspect()
        {
            base.Inspect();
            "On Start:".TaviLabel(60).Edit_Enum(ref _onStart).Nl();
            var label = TwGeneral.F("Texture[{0}]", _targetTextures.Count).TaviLabel(90);
            // The field shows the current texture but sets the target, so a chosen texture becomes
            // the next target and Current isn't overwritten here.
            tavi.Through(Current, texture => TargetTexture = texture, (ref texture) => label.Edit(ref texture)).Nl();
        }
    }
}
