namespace Tarnwick.Foundation.Routines;

public static partial class TwAsync
{
    public sealed partial class TimedCoroutinesManager : ITAVI
    {
        private readonly tavi.CollectionInspectorMeta _coroutinesListMeta = new("Managed Coroutines", showAddButton: false);
        private Task? _debugTask;

        private bool IsRoutineOpen => _coroutinesListMeta.inspectedElement_Internal >= 0;

        public void Inspect()
        {
            if (!IsRoutineOpen)
                InspectExamples();
            "Yield 1 frame".TaviLabel().Click(UpdateManagedCoroutines).Nl();
            _coroutinesListMeta.Edit_List(_enumerators).Nl();
            if (IsRoutineOpen)
                return;
            ("Managed routines need an object that calls UpdateManagedCoroutines in every frame. "
                + "StartTimedCoroutine lets the engine drive one instead.").TaviLabel().WriteHint();
            $"The examples are in {nameof(TwAsync)}.".TaviLabel().WriteHint();
        }

        private void InspectExamples()
        {
            TwGeneral.F("Pool Size: {0}", Pool.Count).TaviLabel().Nl();
            "Run an Example Managed Coroutine".TaviLabel().Click(() => DefaultCoroutineManager.Add(Coroutine_Test())).Nl();
            if (_debugTask is null)
            {
                if ("Run an Example Task".TaviLabel().Click().Nl())
                    _debugTask = new TimedCoroutine(Coroutine_Test(), logUnoptimizedSections: false, "Example").StartTask();
                return;
            }

            TwGeneral.F("Task status:{0}", _debugTask.Status).TaviLabel().Nl();
            _debugTask.Exception?.ToString().TaviLabel().WriteBig();
            "Clear".TaviLabel().Click(() => _debugTask = null).Nl();
        }
    }
}
