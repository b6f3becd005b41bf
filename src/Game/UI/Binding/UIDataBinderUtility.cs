using Game;

namespace LightUI;

/// <summary>Checks the targets of binders.</summary>
public static partial class UIDataBinderUtility
{
    public static HashSet<string> CollectDuplicatedTargetNames(UIDataBinder binder) => Repeated(binder.m_Targets.Select(static target => target.name));

    static HashSet<string> Repeated(IEnumerable<string> names) =>
        [.. names.CountBy(static name => name).Where(static name => name.Value > 1).Select(static name => name.Key)];

    /// <summary>Of two targets with one name the later wins; those without an object are dropped.</summary>
    public static void Validate(UIDataBinder binder)
    {
        if (CollectDuplicatedTargetNames(binder) is { Count: > 0 } names)
            Debugger.LogError($"{binder.Owner.Name} has duplicated Target names:{string.Concat(names.Select(static name => name + " "))}");
        if (binder.m_Targets.RemoveAll(static target => !target.obj.Alive()) > 0) Debugger.LogError($"{binder.Owner.Name} has NULL Target");
    }
}
