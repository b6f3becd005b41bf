/*
 * Copies in two passes: CopyTree makes the new objects and enters each original with its copy in a
 * shared map, then CopyState fills the components. The map must be complete first, since a
 * component may refer to one that comes later in the tree. Lists, arrays and records are copied in
 * depth, and references in them go through the same map.
 */
using System.Collections;

namespace Engine;

/// <summary>Copies a tree of objects; what its components refer to inside the tree becomes the copy, what lies outside stays.</summary>
sealed class Copier
{
    readonly Dictionary<object, object> m_Copies = new(ReferenceEqualityComparer.Instance);

    public SceneObject Copy(SceneObject original)
    {
        SceneObject copy = original.CopyTree(m_Copies);
        // Nothing may be added to the map during this loop, as that would end the enumeration with
        // an exception. Copied lists and records are therefore not entered, and one that two
        // members share becomes two.
        foreach (var (from, to) in m_Copies)
            if (from is Component component) CopyState(component, (Component)to);
        return copy;
    }

    /// <summary>
    /// Works only after Copy, and throws for what was not in the tree.
    /// </summary>
    public T Counterpart<T>(T original) where T : class => (T)m_Copies[original];

    void CopyState(Component from, Component to)
    {
        to.Enabled = from.Enabled;
        // Each member is tried by itself, so one that throws is logged and the rest are still
        // copied.
        foreach (Member member in MemberMap.Of(from.GetType()).State)
            try
            {
                object? value = member.Get(from);
                if (value is BindableSignal signal) CopyBindings(signal, member, to);
                else if (CopyKinds.IsKept(member.Type, value)) member.Set(to, Copy(value));
            }
            catch (Exception error) { Log.Exception(error, $"Copying {from.GetType().Name}.{member.Name} of {from.Owner}"); }
    }

    void CopyBindings(BindableSignal signal, Member member, object to)
    {
        if (signal.Bindings == null) return;
        if (member.Get(to) is not BindableSignal copy) member.Set(to, copy = (BindableSignal)Activator.CreateInstance(member.Type)!);
        // Copy serves as the counterpart here, so a binding's object and its arguments move to the
        // new tree as well.
        copy.Bindings = signal.Bindings.ConvertAll(binding => binding.Copy(Copy));
    }

    object? Copy(object? value)
    {
        if (value == null || CopyKinds.IsPlain(value.GetType())) return value;
        // Comes before the kinds below, which handle only what lies outside the tree: there a
        // reference stays if it is alive and becomes null if not.
        if (m_Copies.TryGetValue(value, out object? copy)) return copy;
        return value switch
        {
            SceneObject thing => thing.Alive() ? thing : null,
            Component component => component.Alive() ? component : null,
            Array array => CopyArray(array),
            IList list => CopyList(list),
            _ => CopyRecord(value),
        };
    }

    Array CopyArray(Array array)
    {
        Array copy = (Array)array.Clone();
        // For plain items the clone is enough; others still point to the originals and are
        // replaced one by one.
        if (CopyKinds.IsPlain(array.GetType().GetElementType()!)) return copy;
        for (int i = 0; i < copy.Length; i++) copy.SetValue(Copy(copy.GetValue(i)), i);
        return copy;
    }

    IList CopyList(IList list)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (object? item in list) copy.Add(Copy(item));
        return copy;
    }

    object CopyRecord(object record)
    {
        // Members that aren't kept stay as the constructor leaves them.
        object copy = Activator.CreateInstance(record.GetType())!;
        foreach (Member member in MemberMap.Of(record.GetType()).State)
            if (member.Get(record) is BindableSignal signal) CopyBindings(signal, member, copy);
            else if (CopyKinds.IsKept(member.Type, member.Get(record))) member.Set(copy, Copy(member.Get(record)));
        return copy;
    }
}
