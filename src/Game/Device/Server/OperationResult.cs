/*
 * Tracks one command from InProcess to Success or Fail, and then to its completion. Success and
 * Fail store the answer and set the status; End is a separate, later step that sets the completion
 * cell. The two ways of waiting differ in this: WaitComplete returns once the status is set, while
 * a routine waits for the cell and so for End. Start prepares the same object for another run.
 */
using System.Collections;
using R3;

namespace Tovlin.Device.Server;

public enum OperationStatusType
{
    InProcess = 0,
    Success = 1,
    Fail = 2,
}

/// <summary>The outcome of one command. Asynchronous code awaits <see cref="WaitComplete"/>, a routine yields this object.</summary>
public class OperationResult : IEnumerator
{
    /// <summary>
    /// WaitComplete looks at the status at this interval, so it can notice the end about 50 ms
    /// late.
    /// </summary>
    private const int CheckMs = 50;

    private IEnumerator _enumerator;

    public OperationResult(OperationStatusType status = OperationStatusType.InProcess)
    {
        StatusType = new(status);
        _enumerator = WaitOperationEnd();
    }

    public ReactiveProperty<OperationStatusType> StatusType { get; }

    public ReactiveProperty<bool> OperationIsCompleteCell { get; } = new(false);

    public bool IsSuccess => StatusType.Value == OperationStatusType.Success;

    public bool IsFail => StatusType.Value == OperationStatusType.Fail;

    public bool InProcess => StatusType.Value == OperationStatusType.InProcess;

    public virtual object? Current => _enumerator.Current;

    public virtual bool MoveNext() => _enumerator.MoveNext();

    /// <summary>
    /// The enumerator of an iterator method throws when it is reset, so a fresh one takes its
    /// place.
    /// </summary>
    public virtual void Reset() => _enumerator = WaitOperationEnd();

    public async Task WaitComplete()
    {
        while (InProcess)
            await Flow.RealDelay(CheckMs);
    }

    public IEnumerator WaitOperationEnd()
    {
        yield return Pause.While(() => !OperationIsCompleteCell.Value);
    }
}

/// <summary>The outcome of one command, with its answer.</summary>
public sealed class OperationResult<T>(OperationStatusType status = OperationStatusType.InProcess) : OperationResult(status)
    where T : class, IResponse
{
    /// <summary>
    /// Makes a new object at each access, already failed, so WaitComplete returns without a delay.
    /// </summary>
    public static OperationResult<T> Empty => new(OperationStatusType.Fail);

    /// <summary>The answer; null if none could be read.</summary>
    public T? Result { get; private set; }

    public string PayLoad { get; set; } = "";

    public ResultCode Code => Result?.Result?.Code ?? ResultCode.Fail;

    /// <summary>Fires before the status changes.</summary>
    public Subject<OperationResult<T>> OperationSuccessStream { get; } = new();

    public Subject<OperationResult<T>> OperationFailStream { get; } = new();

    public Subject<OperationResult<T>> OperationEndStream { get; } = new();

    /// <summary>
    /// Result and PayLoad keep the values of the previous run until they are overwritten.
    /// </summary>
    public void Start()
    {
        StatusType.Value = OperationStatusType.InProcess;
        OperationIsCompleteCell.Value = false;
        Reset();
    }

    /// <summary>
    /// The answer is stored first, so that subscribers of the stream can read it from the object
    /// they receive.
    /// </summary>
    public void Success(T? response)
    {
        Result = response;
        OperationSuccessStream.OnNext(this);
        StatusType.Value = OperationStatusType.Success;
    }

    /// <summary>
    /// Unlike in Success, the status is set before the stream fires, so subscribers already see
    /// IsFail as true.
    /// </summary>
    public void Fail(T? response)
    {
        Result = response;
        StatusType.Value = OperationStatusType.Fail;
        OperationFailStream.OnNext(this);
    }

    /// <summary>
    /// Subscribers of the end stream run before the cell turns true, so a waiting routine goes on
    /// only after them.
    /// </summary>
    public void End()
    {
        OperationEndStream.OnNext(this);
        OperationIsCompleteCell.Value = true;
    }
}
