namespace Tarnwick.Foundation.Holders;

/// <summary>An object that is animated by named parameters, like a state machine of animations.</summary>
public interface IAnimatorParameters
{
    void SetFloat(string name, float value);

    void SetBool(string name, bool value);

    void SetInteger(string name, int value);

    void SetTrigger(string name);

    void ResetTrigger(string name);
}

/// <summary>Animation parameters that remember the value sent last. They can be set in every frame but only send changes.</summary>
public static partial class AnimatorValue
{
    public static void Reset(IEnumerable<Base> values, IAnimatorParameters animator)
    {
        foreach (var value in values)
            value.Reset(animator);
    }

    public abstract partial class Base(string parameterName)
    {
        protected readonly string name = parameterName;

        public abstract void Reset(IAnimatorParameters animator);
    }

    public sealed partial class Trigger(string parameterName) : Base(parameterName)
    {
        public void SetOn(IAnimatorParameters animator) => animator.SetTrigger(name);

        public override void Reset(IAnimatorParameters animator) => animator.ResetTrigger(name);
    }

    /// <summary>A parameter with a value. It assumes that the animation starts with 0, whatever the default value is.</summary>
    public abstract partial class ValueGeneric<T>(string parameterName, T defaultValue) : Base(parameterName)
        where T : struct, IEquatable<T>
    {
        private readonly T _defaultValue = defaultValue;

        protected T latestValue;

        public T Get() => latestValue;

        /// <summary>Sends a value to the animation. Returns false if it is the value sent last.</summary>
        public bool SetOn(T value, IAnimatorParameters animator)
        {
            if (value.Equals(latestValue))
                return false;
            latestValue = value;
            SetInternal(value, animator);
            return true;
        }

        public override void Reset(IAnimatorParameters animator) => SetOn(_defaultValue, animator);

        protected abstract void SetInternal(T value, IAnimatorParameters animator);
    }

    public sealed partial class Float(string parameterName, float defaultValue = 0) : ValueGeneric<float>(parameterName, defaultValue)
    {
        protected override void SetInternal(float value, IAnimatorParameters animator) => animator.SetFloat(name, value);
    }

    public sealed partial class Bool(string parameterName, bool defaultValue = false) : ValueGeneric<bool>(parameterName, defaultValue)
    {
        protected override void SetInternal(bool value, IAnimatorParameters animator) => animator.SetBool(name, value);
    }

    public sealed partial class Integer(string parameterName, int defaultValue = 0) : ValueGeneric<int>(parameterName, defaultValue)
    {
        protected override void SetInternal(int value, IAnimatorParameters animator) => animator.SetInteger(name, value);
    }
}
