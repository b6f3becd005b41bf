using GameMessages;

namespace Game;

/// <summary>A page of a history book. Its ground is always there; what it tells appears when the reader arrives.</summary>
public class AniversaryHisPageUI : Component
{
    public SceneObject m_Container;

    /// <summary>What has no place in a saved picture.</summary>
    public SceneObject[] m_HideObjs = [];

    protected static AniversaryConfigData? Config => AniversaryData.Inst.AniversaryConfigs;

    public virtual void SetData(AniversaryHis4Data data) { }
    public virtual bool IsPageVisiable() => true;
    public virtual void PageEnter() => m_Container.SetActive(true);
    public virtual void Hide() => m_Container.SetActive(false);

    /// <summary>Shows it at rest, for a picture.</summary>
    public void Pose()
    {
        PageEnter();
        foreach (SceneObject part in m_HideObjs) part.SetActive(false);
        foreach (Animator animator in Owner.GetAllBelow<Animator>()) animator.Finish();
    }

    protected static string Amount(int amount, int maxDecimal = 0) => NationalDayGiftPageUI.FormatAmount(amount, maxDecimal);
}
