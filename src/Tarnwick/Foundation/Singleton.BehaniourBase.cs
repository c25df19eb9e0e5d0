using System.Collections;

namespace Tarnwick.Foundation;

public static partial class Singleton
{
    /// <summary>
    /// A component that is registered as a service under its own class when it is enabled. It stays registered until it is destroyed, even
    /// while disabled. A second component of the same class destroys its whole object, so each service needs an object of its own.
    /// </summary>
    public abstract partial class BehaniourBase : Behaviour, ITwSingleton, IGotReadOnlyName, INeedAttention
    {
        private readonly List<Type> _typesToRemove = [];
        private Routine? _afterEnable;
        private bool _afterEnableCalled;

        /// <summary>What happens if a service of this class already exists.</summary>
        public enum SingletonCollisionSolutionEnum
        {
            DestroyNew,
            DestroyPrevious,
            KeepBothAssignNew,
            KeepBothAssignOld,
        }

        public virtual string InspectedCategory => Categories.DEFAULT;

        protected virtual SingletonCollisionSolutionEnum SingletonCollisionSolution => SingletonCollisionSolutionEnum.DestroyNew;

        public virtual string GetReadOnlyName() =>
            TwGeneral.AddSpacesInsteadOfCapitals(GetType().Name.Replace("Singleton_", "").Replace("Pool_", ""));

        public virtual string? NeedAttention() => Object.Exists() ? null : "Game Object is destroyed";

        /// <summary>
        /// Registers the service under a further base class or interface. For use in <see cref="OnRegisterServiceInterfaces"/>.
        /// </summary>
        protected void RegisterServiceAs<T>()
            where T : class
        {
            TwGeneral.AddIfNew(_typesToRemove, typeof(T));
            Collector.RegisterService(this, typeof(T));
        }

        protected virtual void OnRegisterServiceInterfaces()
        {
        }

        /// <summary>Called one frame after enabling, when the other objects of the scene are ready too.</summary>
        protected virtual void AfterEnable()
        {
        }

        /// <param name="afterEnableCalled">Whether <see cref="AfterEnable"/> has been called since the last enabling.</param>
        protected virtual void OnBeforeOnDisableOrEnterPlayMode(bool afterEnableCalled)
        {
        }

        protected override void OnEnabled()
        {
            if (!SettleCollision())
                return;
            TryRun(OnRegisterServiceInterfaces, $"registering the interfaces of {this}", Object);
            Collector.RegisterService(this, GetType());
            _afterEnable = this.StartRoutine(CallAfterEnable());
        }

        protected override void OnDisabled()
        {
            _afterEnable?.Stop();
            TryRun(() => OnBeforeOnDisableOrEnterPlayMode(_afterEnableCalled), $"disabling {this}", Object);
            _afterEnableCalled = false;
        }

        protected override void OnDestroyed()
        {
            Collector.TryRemove(this);
            foreach (var type in _typesToRemove)
                Collector.TryRemove(this, type);
        }

        /// <summary>Applies the rule for a second service of this class. Returns false if the previous service stays registered.</summary>
        private bool SettleCollision()
        {
            if (Collector.Get(GetType()) is not BehaniourBase previous || previous == this || !previous.Exists())
                return true;
            switch (SingletonCollisionSolution)
            {
                case SingletonCollisionSolutionEnum.DestroyNew:
                    Object.Destroy();
                    return false;
                case SingletonCollisionSolutionEnum.KeepBothAssignOld:
                    return false;
                case SingletonCollisionSolutionEnum.DestroyPrevious:
                    previous.Object.Destroy();
                    return true;
                default:
                    return true;
            }
        }

        private IEnumerator CallAfterEnable()
        {
            yield return null;
            _afterEnableCalled = true;
            AfterEnable();
        }
    }
}
