using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Unopened;

/// <summary>
/// Finds out from the compiled game and its templates what can come to the screen. It begins with the scene and with all that developers
/// can start by hand. From there it follows every call, opens the templates that the code names, and goes on with the classes that the
/// templates name. When in doubt, something counts as shown. The list of windows that nothing in play opens is left out.
/// </summary>
internal sealed partial class WhatIsShown
{
    private const BindingFlags Inherited =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private static readonly Type[] Classes = typeof(GameApi).Assembly.GetTypes();
    private static readonly Dictionary<short, OpCode> OpCodesByValue =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    private readonly ILookup<string, Type> _components = Classes.Where(IsComponent).ToLookup(type => type.Name);
    private readonly ILookup<string, string> _settings;
    private readonly string _views;
    private readonly HashSet<Type> _created = [];
    private readonly HashSet<string> _opened = [];
    private readonly HashSet<MethodBase> _called = [];
    private readonly Queue<MethodBase> _unread = [];

    /// <param name="assets">The folder of the scene, the views and the settings.</param>
    public WhatIsShown(string assets)
    {
        _views = Path.Combine(assets, "views");
        Templates = Directory.EnumerateFiles(_views, "*.xml", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(_views, file), null).Replace('\\', '/'))
            .ToLookup(template => Path.GetFileName(template)!);
        _settings = Directory.EnumerateFiles(Path.Combine(assets, "config"), "*.json")
            .SelectMany(file => JObject.Parse(File.ReadAllText(file)).Properties())
            .ToLookup(setting => setting.Name, setting => setting.Value.Type == JTokenType.String ? (string)setting.Value! : "");
        foreach (var type in Classes)
            AddIfUsedFromStart(type);

        // The program calls this method, and the program isn't read.
        MarkCalled(typeof(TovlinBootstrapInstaller).GetMethod(nameof(TovlinBootstrapInstaller.Run), [typeof(World)])!);
        Read(Path.Combine(assets, "scene.xml"));
        while (_unread.TryDequeue(out var method))
            Read(method);
    }

    /// <summary>The paths of all templates, by their file names.</summary>
    public ILookup<string, string> Templates { get; }

    /// <summary>The classes of views and of their parts.</summary>
    public static IEnumerable<Type> Visible => Classes.Where(type => IsComponent(type) && !type.IsAbstract);

    public bool Shows(Type type) => _created.Contains(type);

    public bool Shows(string template) => _opened.Contains(template);

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    private static bool IsComponent(Type type) => type.IsSubclassOf(typeof(Component));

    /// <summary>Whether a type is a window's service. These exist from the start, but only count once code calls a Show method.</summary>
    private static bool IsOfWindow(Type type) =>
        type.IsAssignableTo(typeof(BaseScreenService2)) || type.IsAssignableTo(typeof(BaseDialogService))
        || type.IsAssignableTo(typeof(BaseScreenService));

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private void AddIfUsedFromStart(Type type)
    {
        var canMake = type.IsPublic && !type.ContainsGenericParameters && WorkbenchFinds.CanMake(type);
        var isMadeLater = IsComponent(type) || IsOfWindow(type) || type.IsDefined(typeof(CompilerGeneratedAttribute));
        if (canMake || !isMadeLater || type.IsDefined(typeof(ComesWithAttribute)))
            MarkCreated(type);
        if (type == typeof(UnopenedWindows) || IsComponent(type) || type.ContainsGenericParameters)
            return;
        foreach (var entry in DeveloperEntry.Of(type))
        {
            MarkCreated(type);
            MarkCalled(entry);
        }
    }

    /// <summary>Notes that a type is created. A call to a base class may reach its overrides, so these count as called.</summary>
    private void MarkCreated(Type type)
    {
        type = type.IsGenericType ? type.GetGenericTypeDefinition() : type;
        if (type.Assembly != typeof(GameApi).Assembly || !_created.Add(type))
            return;
        foreach (var method in type.GetMethods(Inherited).Where(method => method.IsVirtual))
            MarkCalled(method);
        foreach (var constructor in type.GetConstructors(Inherited))
            MarkCalled(constructor);
        if (type.BaseType is { } family)
            MarkCreated(family);
    }

    private void MarkCalled(MethodBase method)
    {
        if (method.Module.Assembly == typeof(GameApi).Assembly && _called.Add(method = method.Module.ResolveMethod(method.MetadataToken)!))
            _unread.Enqueue(method);
    }

    /// <param name="name">
    /// A text in the code. The name of a template opens it, in whichever folder it is. The name of a folder with "/" at its end opens all
    /// templates in it, because the tables choose among them. Any other text opens nothing.
    /// </param>
    private void MarkOpened(string name)
    {
        var meant = name.EndsWith('/')
            ? Templates.SelectMany(paths => paths).Where(path => path.StartsWith(name, StringComparison.Ordinal))
            : Templates[Path.GetFileName(name)].Where(path => path == name || !name.Contains('/'));
        foreach (var template in meant)
        {
            if (_opened.Add(template))
                Read(Path.Combine(_views, $"{template}.xml"));
        }
    }

    private void Read(string template)
    {
        foreach (var element in XDocument.Load(template).Descendants())
        {
            var isInclude = element.Name == "include";
            if (isInclude)
                MarkOpened(element.Attribute("view")!.Value);

            // An include may pass on the name of a class to the template that it includes.
            var classes = element.Attributes().Where(a => a.Name == "component" || (isInclude && a.Name != "name"));
            foreach (var type in classes.SelectMany(a => Word().Matches(a.Value)).SelectMany(word => _components[word.Value]))
                MarkCreated(type);
        }
    }

    private void Read(MethodBase method)
    {
        // The compiler moves the body of an async method or an iterator into a type of its own.
        if (method.GetCustomAttribute<StateMachineAttribute>() is { } flow)
            MarkCreated(flow.StateMachineType);
        if (method.DeclaringType == typeof(TovlinViewType) || method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            return;
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (var i = 0; i < code.Length;)
        {
            var operation = OpCodesByValue[code[i] == 0xFE ? (short)(0xFE00 | code[++i]) : code[i]];
            i++;
            if (operation.OperandType == OperandType.InlineString)
                MarkOpened(method.Module.ResolveString(BitConverter.ToInt32(code, i)));
            else if (operation.OperandType is OperandType.InlineField or OperandType.InlineMethod)
                FollowReference(method.Module.ResolveMember(BitConverter.ToInt32(code, i), ofType, ofMethod)!, operation, method);
            i += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + (4 * BitConverter.ToInt32(code, i)),
                _ => 4,
            };
        }
    }

    private void FollowReference(MemberInfo member, OpCode operation, MethodBase reader)
    {
        if (member is MethodBase method)
            FollowReference(method, isNew: operation == OpCodes.Newobj, reader);
        else if (operation == OpCodes.Ldsfld && member.DeclaringType == typeof(TovlinViewType))
            MarkOpened(((ViewType)((FieldInfo)member).GetValue(null)!).Name);
        else if (operation == OpCodes.Ldfld)
            _settings[member.Name].ToList().ForEach(MarkOpened);
    }

    private void FollowReference(MethodBase method, bool isNew, MethodBase caller)
    {
        MarkCalled(method);
        var type = method.DeclaringType!;
        if (IsOfWindow(type) && method.Name.Contains("Show", StringComparison.Ordinal))
        {
            // A service may show its window through a method of its base class.
            MarkCreated(type);
            if (Outermost(caller.DeclaringType!) is var own && IsOfWindow(own))
                MarkCreated(own);
        }

        if (isNew && !IsOfWindow(type))
            MarkCreated(type);
        if (type.IsGenericType)
            MarkNewArguments(type.GetGenericTypeDefinition().GetGenericArguments(), type.GetGenericArguments());
        if (method is MethodInfo { IsGenericMethod: true } made)
            MarkNewArguments(made.GetGenericMethodDefinition().GetGenericArguments(), made.GetGenericArguments());
    }

    /// <summary>Notes type arguments as created if their parameter has a <c>new()</c> constraint.</summary>
    private void MarkNewArguments(Type[] parameters, Type[] arguments)
    {
        foreach (var (parameter, argument) in parameters.Zip(arguments))
        {
            if (parameter.GenericParameterAttributes.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint))
                MarkCreated(argument);
        }
    }
}
