namespace Tarnwick.Codec.Lerps;

/// <summary>Values that reach their targets at the same time: the one that needs longest sets the speed of all.</summary>
public static partial class LinkedLerp
{
    /// <summary>The tag for the data that a base class has written.</summary>
    private const string BaseTag = "b";

    public enum LerpSpeedMode
    {
        /// <summary>The value limits the speed of the group and moves with it.</summary>
        SpeedThreshold = 0,

        /// <summary>The value moves with the group, however fast that is.</summary>
        Unlimited = 1,
        LerpDisabled = 2,

        /// <summary>The value limits the speed of the group, but itself moves at its own speed.</summary>
        UnlinkedSpeed = 3,
    }

    public abstract partial class BaseLerp(float maxSpeed) : ICfg, ILinkedLerping, IGotReadOnlyName
    {
        public LerpSpeedMode lerpMode = LerpSpeedMode.SpeedThreshold;

        /// <summary>The greatest change per second.</summary>
        public float SpeedLimit = maxSpeed;

        /// <summary>Whether the first pass is over. It writes the value even if that is already at its target.</summary>
        public bool defaultSet { get; protected set; }

        public virtual bool UsingLinkedThreshold => lerpMode == LerpSpeedMode.SpeedThreshold && Enabled;

        public virtual bool Enabled => lerpMode != LerpSpeedMode.LerpDisabled;

        protected abstract string? Name_Internal { get; }

        public virtual string? GetReadOnlyName() => Name_Internal;

        public virtual void Portion(LerpData ld)
        {
            var portion = ld.MinPortion;
            if (UsingLinkedThreshold && Portion(ref portion, ld.UnscaledTime))
                ld.AddPortion(portion, this);
            else if (lerpMode == LerpSpeedMode.UnlinkedSpeed && Enabled)
                ld.AddPortion(OwnPortion(ld), this);
        }

        public void Lerp(LerpData ld, bool canSkipLerp)
        {
            if (!Enabled)
                return;
            var portion = lerpMode == LerpSpeedMode.UnlinkedSpeed && !canSkipLerp ? OwnPortion(ld) : ld.Portion(canSkipLerp);
            if (LerpInternal(portion) || !defaultSet)
                ld.OnValueLerped();
            defaultSet = true;
        }

        public virtual CfgEncoder Encode()
        {
            var cody = new CfgEncoder().Add("lm", (int)lerpMode);
            return lerpMode == LerpSpeedMode.SpeedThreshold ? cody.Add("sp", SpeedLimit) : cody;
        }

        public virtual void DecodeTag(string key, CfgData data)
        {
            if (key == "sp")
                SpeedLimit = data.ToFloat();
            else if (key == "lm")
                lerpMode = (LerpSpeedMode)data.ToInt();
        }

        /// <summary>Covers this share of the remaining way. Returns true if the value has changed.</summary>
        protected abstract bool LerpInternal(float linkedPortion);

        /// <summary>Lowers the portion to what the value's own speed allows.</summary>
        protected abstract bool Portion(ref float linkedPortion, bool unscaledTime);

        private float OwnPortion(LerpData ld)
        {
            var portion = 1f;
            Portion(ref portion, ld.UnscaledTime);
            return portion;
        }
    }

    public abstract partial class BaseLerpGeneric<T>(float maxSpeed) : BaseLerp(maxSpeed)
    {
        private static readonly ValueKind<T> Kind = ValueKind.Of<T>();

        public abstract T TargetValue { get; set; }

        public abstract T CurrentValue { get; set; }

        /// <summary>Sets the value at once, without moving there.</summary>
        public T TargetAndCurrentValue
        {
            set => CurrentValue = TargetValue = value;
        }

        protected bool HasArrived => Kind.HasArrived(CurrentValue, TargetValue);

        public virtual void Portion(LerpData ld, T targetValue)
        {
            TargetValue = targetValue;
            Portion(ld);
        }

        protected override bool Portion(ref float linkedPortion, bool unscaledTime) =>
            LerpUtils.SpeedToMinPortion(SpeedLimit, Kind.Distance(CurrentValue, TargetValue), ref linkedPortion, unscaledTime);

        protected override bool LerpInternal(float linkedPortion)
        {
            if (defaultSet && HasArrived)
                return false;
            CurrentValue = Ahead(linkedPortion);
            return true;
        }

        /// <summary>Returns the value after this share of the remaining way.</summary>
        protected T Ahead(float portion) => Kind.Mix(CurrentValue, TargetValue, Math.Clamp(portion, 0, 1));
    }
}
