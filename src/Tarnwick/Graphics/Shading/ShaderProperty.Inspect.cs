/*
 * Draws the developer controls for shader values and keywords. For typed values, Inspect and
 * InspectInList in IndexGeneric do the layout, and a subclass only supplies ValueField, which
 * leads to EditLatest. That method stores the edit in latestValue and passes it on to all shaders
 * only if a global value was set before. Colour features and textures replace Inspect, while the
 * keyword classes have no such base and edit their own state directly.
 */
namespace Tarnwick.Graphics.Shading;

public static partial class ShaderProperty
{
    public abstract partial class BaseShaderPropertyIndex : ITAVI, ITAVI_ListInspect
    {
        public virtual void Inspect() => name.TaviLabel().Write_ForCopy();

        public virtual void InspectInList(ref int edited, int index) => name.TaviLabel(TwGeneral.F("Id: {0}", id), 90).Write_ForCopy();
    }

    public abstract partial class IndexGeneric<T>
    {
        protected TextLabel Label => name.TaviLabel().ApproxWidth();

        /// <summary>Draws the control for the value; null for a value that can't be edited.</summary>
        protected virtual Func<ChangesToken>? ValueField => null;

        public override void Inspect()
        {
            base.Inspect();
            tavi.Nl();
            // Shows GlobalValue, whereas the field below it edits latestValue.
            if (globalValueSet)
                TwGeneral.F("Global Value Set: {0}", GlobalValue).TaviLabel().Nl();
            ValueField?.Invoke().Nl();
        }

        public override void InspectInList(ref int edited, int index)
        {
            // The control already carries the name as its label, so the base version, which would
            // write it again, is only used for values without a control.
            if (ValueField is { } edit)
            {
                edit();
                return;
            }

            base.InspectInList(ref edited, index);
            if (globalValueSet)
                Icon.SelectAll.Draw("Set as Global value", 26);
        }

        /// <summary>Edits the latest value. If it was set for all shaders, they get the new value too.</summary>
        protected ChangesToken EditLatest(tavi.Widget<T> widget) =>
            tavi.Through(latestValue, value => latestValue = value, widget).OnChanged(globalValueSet ? SetGlobal : null);
    }

    public sealed partial class FloatValue
    {
        protected override Func<ChangesToken> ValueField => EditValue;

        /// <summary>
        /// The pattern doesn't match when Range is null, so a value without a range gets a plain
        /// field and one with a range gets a slider.
        /// </summary>
        private ChangesToken EditValue() =>
            EditLatest((ref value) => Range is var (min, max) ? Label.Edit(ref value, min, max) : Label.Edit(ref value));
    }

    public sealed partial class IntValue
    {
        protected override Func<ChangesToken> ValueField => EditValue;

        private ChangesToken EditValue() =>
            EditLatest((ref value) => Range is var (min, max) ? Label.Edit(ref value, min, max) : Label.Edit(ref value));
    }

    public sealed partial class FloatFeature
    {
        protected override Func<ChangesToken> ValueField => EditValue;

        private ChangesToken EditValue() => EditLatest((ref value) => Label.Edit_01(ref value));
    }

    public sealed partial class VectorValue
    {
        protected override Func<ChangesToken> ValueField => EditValue;

        private ChangesToken EditValue()
        {
            // The click is handled apart from the returned token, so copying the name doesn't
            // count as a change of the vector.
            Icon.Copy.Click().OnChanged(() => tavi.SetCopyPasteBuffer(name, "Valiable name copied to buffer"));
            return EditLatest((ref value) => Label.Edit(ref value));
        }
    }

    public sealed partial class ColorFeature
    {
        public override void Inspect()
        {
            Label.Write();
            (DirectiveEnabledForLastValue ? Icon.Active : Icon.InActive).Draw(26);
            // Edits go straight to SetGlobal, whether or not a global value was set before, unlike
            // those made through EditLatest.
            tavi.Through(latestValue, SetGlobal, tavi.Edit).Nl();
        }
    }

    public sealed partial class TextureValue
    {
        public override void Inspect() => mainTexture.GlobalValue.Draw(26).Nl();
    }

    public sealed partial class Feature : ITAVI
    {
        public void Inspect()
        {
            // Assigning Enabled also sends the keyword to the engine, so the switch takes effect
            // at once.
            tavi.Through(Enabled, isOn => Enabled = isOn, (ref isOn) => tavi.ToggleIcon(ref isOn));
            ToString().TaviLabel().Write_ForCopy().Nl();
        }
    }

    public sealed partial class KeywordEnum : ITAVI
    {
        public void Inspect()
        {
            ToString().TaviLabel().Write_ForCopy().Nl();
            // The indexer keeps the group exclusive: if A was set last, a click on B switches A
            // off, then B on, and B becomes the key offered for removal.
            foreach (var key in Values)
                TwGeneral.F(this[key] ? "Remove {0}" : "Add {0}", key).TaviLabel().Click(() => this[key] = !this[key]).Nl();
        }
    }

    public sealed partial class MaterialToggle : ITAVI
    {
        /// <summary>
        /// Changes LastValue only; a material gets the new state at the next SetOn.
        /// </summary>
        public void Inspect() => ToString().TaviLabel().Switch(LastValue, isOn => LastValue = isOn).Nl();
    }
}
