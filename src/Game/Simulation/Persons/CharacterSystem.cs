namespace Tovlin.Simulation.Persons;

[Pending("the character")]
public sealed partial class CharacterSystem(Context context) : PendingService(context)
{
    public void OnBirthDay(int age) => _ = age;
}
