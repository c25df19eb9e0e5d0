namespace Tovlin.App;

/// <summary>
/// While the program opens its window, other cores learn what the start is about to need: which classes views name, and how a life is
/// saved and read. Nothing depends on it.
/// </summary>
public static class HeadStart
{
    public static void Begin()
    {
        Flow.OnWorker(static () => ViewLibrary.Learn(typeof(HeadStart).Assembly)).Forget("preparing to build views");
        Flow.OnWorker(static () => SaveService.DeserializeObject<PersistentData>(SaveService.SerializeObject(new PersistentData())))
            .Forget("preparing to read saves");
    }
}
