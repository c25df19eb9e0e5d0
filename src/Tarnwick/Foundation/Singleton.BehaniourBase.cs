using System.Collections;

namespace Tarnwick.Foundation;

public static partial class Singleton
{
    /// <summary>
    /// A part of the scene that serves under its own class from the moment it is enabled until it is destroyed; being disabled
    /// doesn't end its service. A second one of the same class destroys itself, whole object and all, so give each an object of
    /// its own.
    /// </summary>
    public abstract partial class BehaniourBase : Behaviour, ITwSingleton, IGotReadOnlyName, INeedAttention
    {
        private readonly List<Type> _typesToRemove = [];
        private Routine? _afterEnable;
        private bool _afterEnableCalled;

        /// <summary>What happens when another one of this class serves already.</summary>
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

        /// <summary>Serves under one more type, a base class or an interface; for <see cref="OnRegisterServiceInterfaces"/>.</summary>
        protected void RegisterServiceAs<T>()
            where T : class
        {
            TwGeneral.AddIfNew(_typesToRemove, typeof(T));
            Collector.RegisterService(this, typeof(T));
        }

        protected virtual void OnRegisterServiceInterfaces()
        {
        }

        /// <summary>One frame after enabling, when the others of the scene are up, too.</summary>
        protected virtual void AfterEnable()
        {
        }

        /// <param name="afterEnableCalled">Whether <see cref="AfterEnable"/> has run since this was enabled.</param>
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

        /// <summary>False when the previous service stays and this one steps back.</summary>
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
