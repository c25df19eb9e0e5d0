/*
 * Draws animation parameters as rows that can be changed by hand. A value's row edits latestValue
 * through the Edit that its subclass supplies, then sends it to the animation; a trigger holds no
 * value, so clicking its name just fires it.
 */
namespace Tarnwick.Foundation.Holders;

public static partial class AnimatorValue
{
    public sealed partial class Trigger
    {
        public void Inspect(IAnimatorParameters animator) => name.TaviLabel().Click(() => SetOn(animator)).Nl();
    }

    public abstract partial class ValueGeneric<T>
    {
        public virtual void Inspect(IAnimatorParameters animator)
        {
            if (!EqualityComparer<T>.Default.Equals(latestValue, _defaultValue) && Icon.Refresh.Click())
                Reset(animator);
            // Edit writes straight into latestValue, so SetOn would find the value equal and send
            // nothing. That is why SetInternal is called directly.
            if (Edit(name.TaviLabel(90), ref latestValue).Nl())
                SetInternal(latestValue, animator);
        }

        private protected abstract ChangesToken Edit(TextLabel label, ref T value);
    }

    public sealed partial class Float
    {
        private protected override ChangesToken Edit(TextLabel label, ref float value) => label.Edit(ref value);
    }

    public sealed partial class Bool
    {
        private protected override ChangesToken Edit(TextLabel label, ref bool value) => label.ToggleIcon(ref value);
    }

    public sealed partial class Integer
    {
        private protected override ChangesToken Edit(TextLabel label, ref int value) => label.Edit(ref value);
    }
}
