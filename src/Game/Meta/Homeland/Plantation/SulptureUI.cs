using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>The sculpture beside the plots, which makes the harvest better.</summary>
public class SulptureUI : Component, IPointerEnter, IPointerExit, IPointerClick
{
    public Image m_Icon;
    public SulptureItemTips m_Tips;

    public SculputureInfo DataInfo { get; private set; } = new();

    public void SetInfo(SculputureInfo info)
    {
        DataInfo = info;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(LocalResources.PlantationSulptureTable.Get(info.itemID).Image);
        m_Tips.SetInfo(info);
    }

    public void OnSelect()
    {
        if (PlantationMainUI.m_ContrlModel) PlantationMainUI.Inst?.Select(null);
        else ShowTips();
    }

    public void ShowTips() => m_Tips.Owner.SetActive(!PlantationMainUI.m_ContrlModel);
    public void HideTips() => m_Tips.Owner.SetActive(false);

    public void OnPointerEnter(PointerEvent pointer) => ShowTips();
    public void OnPointerExit(PointerEvent pointer) => HideTips();
    public void OnPointerClick(PointerEvent pointer) => OnSelect();
}

/// <summary>A sculpture's name, and a line for each thing that it improves.</summary>
public class SulptureItemTips : Component
{
    public Text m_Text;

    public static string Describe(string name, HomelandPlantationSulptureInfo row) => name
        + Line(Localization.PlantationSulptureTipFruitful, row.TurnoutAddition) + Line(Localization.PlantationSulptureTipFruitfulMax, row.TurnoutMaxAddition)
        + Line(Localization.PlantationSulptureTipCdWeaken, row.CdWeaken);

    public void SetInfo(SculputureInfo info) =>
        m_Text.Value = Describe(LocalResources.DropItemTable.Get(info.itemID).Name, LocalResources.PlantationSulptureTable.Get(info.itemID));

    static string Line(string format, float share) =>
        share > 0 ? "\n" + StringUtility.Format(format, (share * 100).ToString("G7", CultureInfo.InvariantCulture) + "%") : "";
}
