using Game;

namespace LightUI;

/// <summary>Keeps one copy of a data-bound template for each row of <see cref="Args"/>, in order. Those that are not needed wait in a pool.</summary>
public class UITemplateInitiator : UIEventListener
{
    public SceneObject m_Container;
    public UIDataBinder m_Template;

    /// <summary>Copies came or went.</summary>
    public Signal OnItemsChanged = new();

    /// <summary>Rows are bound as soon as they are applied, not late in the frame.</summary>
    public bool m_WithChildren;

    readonly List<UIDataBinder> m_Instances = [];
    readonly Queue<UIDataBinder> m_Pool = [];
    CommonDataCollection? m_Args;
    bool m_Dirty;

    public List<UIDataBinder> Items => m_Instances;

    /// <summary>Rows that were changed inside the collection count only when it is written again.</summary>
    public CommonDataCollection Args
    {
        get => m_Args ??= new();
        set => (m_Args, m_Dirty) = (value, true);
    }

    public void UpdateImmediately(bool withChildren)
    {
        if (m_Dirty) Apply(withChildren || m_WithChildren, redrawKept: true);
    }

    /// <summary>For a list that scrolls: rows that stay are not drawn again.</summary>
    internal void Slide(CommonDataCollection rows)
    {
        m_Args = rows;
        Apply(m_WithChildren, redrawKept: m_Dirty);
    }

    public bool FindInArgs(UIDataBinder inst)
    {
        for (int i = 0; i < Args.ArraySize; i++)
            if (Args[i].val == inst.Args) return true;
        return false;
    }

    public UIDataBinder? FindInInstance(CommonDataCollection arg)
    {
        foreach (UIDataBinder inst in m_Instances)
            if (inst.Args == arg) return inst;
        return null;
    }

    public UIDataBinder AcquireFromPool(int idx)
    {
        if (m_Pool.TryDequeue(out UIDataBinder? pooled)) return pooled;
        UIDataBinder made = m_Template.Copy(m_Container);
        made.Owner.Name = $"{m_Template.Owner.Name}_{idx}";
        return made;
    }

    public void ReleaseToPool(UIDataBinder inst)
    {
        inst.Owner.SetActive(false);
        m_Pool.Enqueue(inst);
    }

    public void ClearPool()
    {
        while (m_Pool.TryDequeue(out UIDataBinder? inst)) inst.Owner.Destroy();
    }

    public override void OnExitUI() => ClearPool();

    protected override void OnCreated()
    {
        if (m_Template.Owner.Scene != null) m_Template.Owner.SetActive(false);
    }

    protected override void OnFrame() => UpdateImmediately(false);

    void Apply(bool bindNow, bool redrawKept)
    {
        m_Dirty = false;
        bool changed = ReleaseStale();
        int rows = 0;
        for (int idx = 0; idx < Args.ArraySize; idx++)
        {
            if (Args[idx].val is not CommonDataCollection row)
            {
                Debugger.LogError($"Row {idx} of {Owner} is no collection");
                continue;
            }
            UIDataBinder? kept = FindInInstance(row);
            UIDataBinder inst = kept ?? AcquireFromPool(idx);
            if (kept == null || redrawKept) inst.Args = row;
            inst.Owner.SetActive(true);
            Place(inst, rows++);
            // A copy that was just taken must not be seen for a frame with the data of before.
            if (bindNow || kept == null && inst.Running) inst.UpdateImmediately();
            changed |= kept == null;
        }
        if (changed) OnItemsChanged.Raise();
        if (m_Instances.Count != rows) Debugger.LogWarning($"Possible duplicated argument references in {Owner.Name}");
    }

    bool ReleaseStale()
    {
        int before = m_Instances.Count;
        for (int i = 0; i < m_Instances.Count; i++)
        {
            if (FindInArgs(m_Instances[i])) continue;
            ReleaseToPool(m_Instances[i]);
            m_Instances.RemoveAt(i--);
        }
        return m_Instances.Count != before;
    }

    void Place(UIDataBinder inst, int position)
    {
        m_Instances.Remove(inst);
        m_Instances.Insert(Math.Min(position, m_Instances.Count), inst);
        if (inst.Owner.SiblingIndex != position) inst.Owner.SiblingIndex = position;
    }
}
