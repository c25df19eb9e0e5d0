using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tovlin.Developer;

/// <summary>The state of the running game as a text to read. What is alive in it (objects, streams, services) is left out.</summary>
internal sealed class StateJson : DefaultContractResolver
{
    private static readonly Type[] Alive = [typeof(IMortal), typeof(Delegate), typeof(Task), typeof(IService), typeof(Context)];

    private static readonly JsonSerializerSettings Settings =
        new() { ContractResolver = new StateJson(), ReferenceLoopHandling = ReferenceLoopHandling.Ignore };

    public static string Write(object state) => JsonConvert.SerializeObject(state, Settings);

    protected override List<MemberInfo> GetSerializableMembers(Type type) =>
        base.GetSerializableMembers(type).FindAll(member => member switch
    {
        FieldInfo field => IsData(field.FieldType),

        // What is only computed may fail in this state, or lead on without end.
        PropertyInfo property => property.CanWrite && IsData(property.PropertyType),
        _ => false,
    });

    private static bool IsData(Type type) => !Array.Exists(Alive, type.IsAssignableTo);
}
