using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tovlin.Developer;

/// <summary>Writes the state of the running game as text. Leaves out what isn't data: objects, streams, services.</summary>
internal sealed class StateJson : DefaultContractResolver
{
    private static readonly Type[] NotData = [typeof(IMortal), typeof(Delegate), typeof(Task), typeof(IService), typeof(Context)];

    private static readonly JsonSerializerSettings Settings =
        new() { ContractResolver = new StateJson(), ReferenceLoopHandling = ReferenceLoopHandling.Ignore };

    public static string Write(object state) => JsonConvert.SerializeObject(state, Settings);

    protected override List<MemberInfo> GetSerializableMembers(Type type) =>
        base.GetSerializableMembers(type).FindAll(member => member switch
    {
        FieldInfo field => IsData(field.FieldType),

        // A computed property may fail in this state, or lead to ever more objects.
        PropertyInfo property => property.CanWrite && IsData(property.PropertyType),
        _ => false,
    });

    private static bool IsData(Type type) => !Array.Exists(NotData, type.IsAssignableTo);
}
