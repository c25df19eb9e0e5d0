namespace Tovlin.Simulation.Lives;

[Pending("joy")]
public sealed class JoyService(GameApi api, Context context) : PendingService(api, context)
{
    public sealed class JoyPenaltiesPrototype : IId
    {
        public string ID { get; set; } = "";
    }
}
