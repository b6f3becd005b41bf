using GameMessages;
using static Game.ClothManager;

namespace Game;

/// <summary>A cloth in the ring of its materials. Summoning whirls them into it.</summary>
public class SummonClothUI : UIEventListener, IExample
{
    const float c_WhirlSeconds = 2;

    public ClothHeadUI m_ClothHead;
    public ClothStars m_Stars;
    public Text m_ClothName, m_ButtonText, m_Desc;
    public SceneObject m_Materials, m_Mask;
    public MaterialItem m_MaterialItemPrefab;

    /// <summary>How far beside the figure, and above or below it, the materials stand.</summary>
    public Vector2 m_Radius;
    public Animator m_Anim;
    public AudioItem m_RollSound;

    /// <summary>Follows when the new cloth has been presented.</summary>
    [NonSerialized] public VoidCallback? onSummonClothCallBack;

    int m_ClothID;

    /// <param name="template">Null for the page that all share.</param>
    /// <param name="clothID">The star to summon.</param>
    public static SummonClothUI? Show(SummonClothUI? template, int clothID)
    {
        SummonClothUI? page = UILobby.Show<SummonClothUI>(template?.Owner ?? Templates.Find(nameof(SummonClothUI)));
        page?.SetInfo(clothID);
        return page;
    }

    public void SetInfo(int clothID)
    {
        SkinInfo cloth = LocalResources.SkinTable.Get(m_ClothID = clothID);
        m_Anim.Stop();
        (m_ClothName.Value, m_Desc.Value) = (cloth.Name, cloth.Desc);
        m_ButtonText.Value = GetSummonedClothMaxStar(clothID) > 0 ? Localization.UpdateSummon : Localization.Summon;
        m_ClothHead.Show(cloth, moves: true);
        m_Stars.Show(cloth.Star);
        List<MaterialItem> cells = m_Materials.Fill(m_MaterialItemPrefab, MaterialsOf(clothID), (cell, need) => cell.SetInfo(need.ItemID, need.Count, GoBack));
        // Evenly around it, and none above its head.
        foreach ((int i, MaterialItem cell) in cells.Index())
            cell.Owner.AnchoredPosition = m_Radius * MathUtility.RotateVector2(Vector2.UnitY, 360 * (i + .5f) / cells.Count);
    }

    public void OnSummonClick()
    {
        if (m_Mask.ActiveSelf) return;
        if (GetClothSummonProgress(m_ClothID) < 1)
        {
            UILobby.Current?.ShowTips(Localization.NoEnoughClothMaterial);
            return;
        }
        m_Mask.SetActive(true);
        int cloth = m_ClothID;
        UIScope opening = Opening;
        VoidCallback failed = opening.Guard(() => m_Mask.SetActive(false));
        GameHttpManager.Inst?.Send(new HttpRequestBuyCloth { clothID = cloth }, _ => Presentation.AfterRefresh(() =>
        {
            VoidCallback present = opening.Finally(() => Present(cloth));
            if (opening.Ended) return;
            SoundManager.PlayOnce(m_RollSound);
            m_Anim.Play(nameof(SummonClothUI));
            opening.After(c_WhirlSeconds, present.Invoke);
        }), null, failed);
    }

    public void GoBack() => Owner.Get<UIPage>()!.GoBack();

    public override void OnEnterUI(int param) => onSummonClothCallBack = null;

    /// <summary>Something else may have come over the whirl, such as news from the guild. It is read first, and then the page closes.</summary>
    public override void OnComeBackUI()
    {
        if (IsOnTop && IsClothForeverOwned(m_ClothID)) GoBack();
    }

    void Present(int cloth)
    {
        m_Mask.SetActive(false);
        VoidCallback? presented = onSummonClothCallBack;
        GainNewClothUI.Show(null, cloth, GainNewClothUI.SummonType.None, () =>
        {
            if (IsOnTop) GoBack();
            DressLevelManager.Inst.TryShowLevelUpAnimation();
            presented?.Invoke();
        });
    }

    void IExample.ShowExample() => SetInfo(60501);

    IEnumerable<ExampleState> IExample.States => [new("second", () => SetInfo(60402)), new("third", () => SetInfo(60103))];
}
