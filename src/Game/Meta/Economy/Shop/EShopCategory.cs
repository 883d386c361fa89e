/*
 * Lists seven shop categories, from Sale as 0 to Special as 6.
 */
namespace Game;

public enum EShopCategory
{
    Sale,
    DailyOffers,
    Chests,
    Ionites,
    Gold,
    DisplayOffer,
    Special,
}
