using System.Collections;

namespace Tovlin.Core.Basics;

public interface ICompletable
{
    bool IsComplete();
}

/// <summary>
/// Collects the loads that a view has started, so that the code that opens the view can wait for all of them. A failed load counts as
/// finished; the code that has started it logs the failure.
/// </summary>
public class TaskWaiter : IEnumerator, ICompletable
{
    private readonly List<ICompletable> _taskCollectors = [];
    private readonly List<Task> _tasks = [];

    public List<Task> Tasks => _tasks;

    public object Current => !IsComplete();

    public static TaskWaiter operator +(TaskWaiter waiter, Task task) => waiter.Add(task);

    public static TaskWaiter operator +(TaskWaiter waiter, List<Task> tasks) => waiter.Add(tasks);

    public static TaskWaiter operator +(TaskWaiter waiter, TaskWaiter other)
    {
        waiter._taskCollectors.Add(other);
        return waiter;
    }

    public TaskWaiter Add(Task task)
    {
        _tasks.Add(task);
        return this;
    }

    public TaskWaiter Add(List<Task> tasks)
    {
        _tasks.AddRange(tasks);
        return this;
    }

    public bool IsComplete()
    {
        while (_tasks.Count > 0)
        {
            if (!_tasks[^1].IsCompleted)
                return false;
            _tasks.RemoveAt(_tasks.Count - 1);
        }

        while (_taskCollectors.Count > 0)
        {
            if (!_taskCollectors[^1].IsComplete())
                return false;
            _taskCollectors.RemoveAt(_taskCollectors.Count - 1);
        }

        return true;
    }

    public bool MoveNext() => !IsComplete();

    public void Reset()
    {
    }

    public IEnumerator GetCoroutine(Action onComplete)
    {
        while (!IsComplete())
            yield return null;
        onComplete();
    }
}
