using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Unopened;

/// <summary>
/// What can come to the screen, worked out from the compiled game and its templates: it begins with the scene and with what developers
/// can start by hand, and follows each call to the templates that are named on the way, and from these to the classes that they name.
/// When in doubt, something counts as shown. The list of windows that nothing in play opens is left out.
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
    private readonly HashSet<Type> _made = [];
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
            Begin(type);

        // The program calls this method, and the program isn't read.
        Call(typeof(TovlinBootstrapInstaller).GetMethod(nameof(TovlinBootstrapInstaller.Run), [typeof(World)])!);
        Read(Path.Combine(assets, "scene.xml"));
        while (_unread.TryDequeue(out var method))
            Read(method);
    }

    /// <summary>The paths of all templates, by their file names.</summary>
    public ILookup<string, string> Templates { get; }

    /// <summary>The classes of views and of their parts.</summary>
    public static IEnumerable<Type> Visible => Classes.Where(type => IsComponent(type) && !type.IsAbstract);

    public bool Shows(Type type) => _made.Contains(type);

    public bool Shows(string template) => _opened.Contains(template);

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    private static bool IsComponent(Type type) => type.IsSubclassOf(typeof(Component));

    /// <summary>Whether a type is a window's service. These exist from the start, but only count once code calls a Show method.</summary>
    private static bool IsOfWindow(Type type) =>
        type.IsAssignableTo(typeof(IWindowService)) || type.IsAssignableTo(typeof(BaseScreenService));

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private void Begin(Type type)
    {
        var canMake = type.IsPublic && !type.ContainsGenericParameters && WorkbenchFinds.CanMake(type);
        var isMadeLater = IsComponent(type) || IsOfWindow(type) || type.IsDefined(typeof(CompilerGeneratedAttribute));
        if (canMake || !isMadeLater || type.IsDefined(typeof(ComesWithAttribute)))
            Make(type);
        if (type == typeof(UnopenedWindows) || IsComponent(type) || type.ContainsGenericParameters)
            return;
        foreach (var entry in DeveloperEntry.Of(type))
        {
            Make(type);
            Call(entry);
        }
    }

    /// <summary>Notes that a type is created. A call to a base class may reach its overrides, so these count as called.</summary>
    private void Make(Type type)
    {
        type = type.IsGenericType ? type.GetGenericTypeDefinition() : type;
        if (type.Assembly != typeof(GameApi).Assembly || !_made.Add(type))
            return;
        foreach (var method in type.GetMethods(Inherited).Where(method => method.IsVirtual))
            Call(method);
        foreach (var constructor in type.GetConstructors(Inherited))
            Call(constructor);
        if (type.BaseType is { } family)
            Make(family);
    }

    private void Call(MethodBase method)
    {
        if (method.Module.Assembly == typeof(GameApi).Assembly && _called.Add(method = method.Module.ResolveMethod(method.MetadataToken)!))
            _unread.Enqueue(method);
    }

    /// <param name="name">
    /// A plain name is found in whichever folder it lies. One that ends in a stroke is a folder whose views are chosen by what the tables
    /// say. Any other text opens nothing.
    /// </param>
    private void Open(string name)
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
                Open(element.Attribute("view")!.Value);

            // An include may pass on the name of a class to the template that it includes.
            var classes = element.Attributes().Where(a => a.Name == "component" || (isInclude && a.Name != "name"));
            foreach (var type in classes.SelectMany(a => Word().Matches(a.Value)).SelectMany(word => _components[word.Value]))
                Make(type);
        }
    }

    private void Read(MethodBase method)
    {
        // The compiler moves the body of an async method or an iterator into a type of its own.
        if (method.GetCustomAttribute<StateMachineAttribute>() is { } flow)
            Make(flow.StateMachineType);
        if (method.DeclaringType == typeof(TovlinViewType) || method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            return;
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (var i = 0; i < code.Length;)
        {
            var operation = OpCodesByValue[code[i] == 0xFE ? (short)(0xFE00 | code[++i]) : code[i]];
            i++;
            if (operation.OperandType == OperandType.InlineString)
                Open(method.Module.ResolveString(BitConverter.ToInt32(code, i)));
            else if (operation.OperandType is OperandType.InlineField or OperandType.InlineMethod)
                Meet(method.Module.ResolveMember(BitConverter.ToInt32(code, i), ofType, ofMethod)!, operation, method);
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

    private void Meet(MemberInfo member, OpCode operation, MethodBase reader)
    {
        if (member is MethodBase method)
            Meet(method, isNew: operation == OpCodes.Newobj, reader);
        else if (operation == OpCodes.Ldsfld && member.DeclaringType == typeof(TovlinViewType))
            Open(((ViewType)((FieldInfo)member).GetValue(null)!).Name);
        else if (operation == OpCodes.Ldfld)
            _settings[member.Name].ToList().ForEach(Open);
    }

    private void Meet(MethodBase method, bool isNew, MethodBase caller)
    {
        Call(method);
        var type = method.DeclaringType!;
        if (IsOfWindow(type) && method.Name.Contains("Show", StringComparison.Ordinal))
        {
            // A service may show its window through a method of its base class.
            Make(type);
            if (Outermost(caller.DeclaringType!) is var own && IsOfWindow(own))
                Make(own);
        }

        if (isNew && !IsOfWindow(type))
            Make(type);
        if (type.IsGenericType)
            MakeNew(type.GetGenericTypeDefinition().GetGenericArguments(), type.GetGenericArguments());
        if (method is MethodInfo { IsGenericMethod: true } made)
            MakeNew(made.GetGenericMethodDefinition().GetGenericArguments(), made.GetGenericArguments());
    }

    /// <summary>Notes type arguments as created if their parameter has a <c>new()</c> constraint.</summary>
    private void MakeNew(Type[] parameters, Type[] arguments)
    {
        foreach (var (parameter, argument) in parameters.Zip(arguments))
        {
            if (parameter.GenericParameterAttributes.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint))
                Make(argument);
        }
    }
}
