/*
 * Writes the sculpture's tip from its name and its table row, with a line for a bonus that is
 * above zero and none for the rest.
 */
using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>A sculpture's name, and a line for each thing that it improves.</summary>
public class SulptureItemTips : Component
{
    public Text m_Text;

    public static string Describe(string name, HomelandPlantationSulptureInfo row) => name
        + Line(Localization.PlantationSulptureTipFruitful, row.TurnoutAddition) + Line(Localization.PlantationSulptureTipFruitfulMax, row.TurnoutMaxAddition)
        + Line(Localization.PlantationSulptureTipCdWeaken, row.CdWeaken);

    public void SetInfo(SculputureInfo info) =>
        m_Text.Value = Describe(LocalResources.DropItemTable.Get(info.itemID).Name, LocalResources.PlantationSulptureTable.Get(info.itemID));

    /// <summary>
    /// A share of .125 becomes "12.5%". Seven digits drop the noise of float multiplication, and
    /// the invariant culture keeps the decimal point the same in every language.
    /// </summary>
    static string Line(string format, float share) =>
        share > 0 ? "\n" + StringUtility.Format(format, (share * 100).ToString("G7", CultureInfo.InvariantCulture) + "%") : "";
}
