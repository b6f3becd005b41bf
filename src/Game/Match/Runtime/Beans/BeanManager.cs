using GameMessages;

namespace Game;

/// <summary>The beans that lie in the arena: thousands, drawn as one.</summary>
public partial class BeanManager : Component
{
    public class Bean;

    static BeanManager? s_Inst;
    public static BeanManager? Inst => s_Inst.IfAlive();

    public int BeanCount => 0;

    public void AddBean(BeanInfo info) { }
    public void AddBean(BeanIdAndPos info, float value) { }
    public void AddBean(uint id, Vector2 pos, float width) { }

    /// <summary>Gives beans that a snake left behind the looks of its skin.</summary>
    public void UpdateBean(BeanFromSlitherInfo info) { }

    /// <summary>The bean flies into the snake's mouth; without a snake it fades.</summary>
    public void DevoureBean(uint id, SlitherBody? target, bool kill) { }

    /// <summary>Keeps exactly these beans; the others fade.</summary>
    public void Refresh(BeanInfo[]? list, BeanInfoByWidth[]? wlist) { }

    public List<Bean> FindOverlapBeans(Vector2 center, Vector2 dir, float radius, float theta) => [];
    public void Clear() { }

    protected override void OnCreated() => s_Inst = this;
}
