namespace Tovlin.Simulation.Persons;

[Pending("the character")]
public sealed class CharacterSystem(Context context) : PendingService(context)
{
    public sealed class PhrasePrototype : IId
    {
        public string ID { get; set; } = "";
    }
}
