namespace Tarnwick.Foundation.Holders;

/// <summary>Something that moves by named parameters, like a state machine of animations.</summary>
public interface IAnimatorParameters
{
    void SetFloat(string name, float value);

    void SetBool(string name, bool value);

    void SetInteger(string name, int value);

    void SetTrigger(string name);

    void ResetTrigger(string name);
}

/// <summary>Parameters that remember what they sent last, so that they can be set in every frame and still only tell changes.</summary>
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

    /// <summary>It begins as if it had sent zero, whatever its default is.</summary>
    public abstract partial class ValueGeneric<T>(string parameterName, T defaultValue) : Base(parameterName)
        where T : struct, IEquatable<T>
    {
        private readonly T _defaultValue = defaultValue;

        protected T latestValue;

        public T Get() => latestValue;

        /// <summary>False when that is what it sent last.</summary>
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
