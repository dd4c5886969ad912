/*
 * Holds the switches of the two registration forms and puts a new person into the network. The
 * settings are made anew on each call, so a change to one copy does not reach another. Enrolling
 * fills in what the newcomer does not bring, links the new member to a sponsor and to a place in
 * the binary tree, and adds it to the shared list of members.
 */
import { currencies, languages } from './company.ts';
import type { Member } from './members.ts';
import type { Person } from './people.ts';

/** Which fields the registration form has and needs: a long form for people who join on their own, a short one for members who help. */
export const newcomerSettings = () => ({
  guests: {
    ManualDateEnabled: false,
    SponsorEnabled: true,
    IDoNotHaveSponsorEnabled: true,
    AdjustedEnabled: true,
    PositionEnabled: true,
    AllowFreeRegistration: false,
    CustomerTitle: true,
    GenderEnabled: true,
    DateOfBirthEnabled: true,
    DateOfBirthRequired: true,
    DateOfBirthMinimumAge: 18,
    EmailEnabled: true,
    EmailRequired: true,
    UniqueEmail: true,
    enableOTPForRegistrationEmail: true,
    PhoneEnabled: true,
    PhoneRequired: true,
    CountryEnabled: true,
    enableOTPForRegistrationSMS: true,
    UsernamesasMembernumberEnabled: true,
    UsernamesEnabled: true,
    PancardEnabled: true,
    ApplyPancardEnabled: true,
    panrequired: true,
    UniquePancardNo: true,
    enableAadharCard: true,
    ApplyAadharCard: false,
    adharrequired: false,
    UniqueAadhardNo: true,
    NomineeNameReg: true,
    NomineeNameIsMProfile: true,
    NomineeDOBReg: true,
    NomineeDOBIsMProfile: false,
    NomineeRelationReg: true,
    NomineeRelationIsMProfile: true,
    BankAccountHolderNameReg: true,
    BankAccountNumberReg: true,
    BankNameReg: true,
    BankBranchNameReg: true,
    BankAccountTypeReg: true,
    BankIFSCCodeReg: true,
    RegistrationPasswordEnabled: true,
    EwalletPasswordEnabled: true,
    EPinPasswordEnabled: true,
    PasswordMinLength: 8,
    AcceptPrivacyPolicyEnabled: true,
    PrivacyUrl: '/privacy-policy',
    TermsUrl: null as string | null,
  },
  members: {
    ManualDateEnabled: false,
    SponsorEnabled: false,
    AdjustedEnabled: true,
    PositionEnabled: true,
    AllowFreeRegistration: true,
    GenderEnabled: true,
    DateOfBirthEnabled: true,
    DateOfBirthRequired: false,
    EmailEnabled: true,
    EmailRequired: true,
    UniqueEmail: true,
    PhoneEnabled: true,
    PhoneRequired: false,
    UsernamesEnabled: true,
    enableGSTCodeonRegistration: true,
    gstrequired: false,
    RegistrationPasswordEnabled: false,
    AcceptPrivacyPolicyEnabled: false,
  },
});

/**
 * Also the names of the two fields of a member, so a leg can be used directly as a key.
 */
export type Leg = 'left' | 'right';

/**
 * What the caller has to decide; the remaining fields of a member are set while enrolling.
 */
type Kept = 'username' | 'password' | 'mustChangePassword' | 'walletPassword' | 'pinPassword' | 'pan' | 'aadhaar' | 'joined' | 'package' | 'confirmed';
type Newcomer = Person & Pick<Member, Kept>;

/** Takes somebody into both trees: below the sponsor, and down the leg of a member to the first free place. */
export function enrol(members: Member[], newcomer: Newcomer, sponsor: Member, above: Member, leg: Leg): Member {
  // Read before the member is added, since all three numbers come from it: with 311 members in the
  // list, the next gets customerId 4411, memberId 1633 and number VM10400311. They stay unique
  // only as long as nobody is taken out of the list.
  const at = members.length;
  let parent = above;
  // Keeps to the same side all the way down: if the left child of the start has no left child, the
  // newcomer goes there, even if a place on the right is free higher up.
  for (let next = parent[leg]; next; next = parent[leg]) parent = next;
  const member: Member = {
    ...newcomer,
    customerId: 4100 + at,
    memberId: 700 + at * 3,
    number: `VM${10_400_000 + at}`,
    sponsor,
    parent,
    recruits: [],
    ranks: [],
    language: languages[0],
    currency: currencies[0],
    notifications: true,
    fingerprint: false,
  };
  // The loop stopped at an empty place, so nobody is pushed out. The link down is needed as well
  // as the parent set above, because some walks go down the tree and others go up.
  parent[leg] = member;
  // This also turns the side that nextLeg gives for the sponsor's next recruit.
  sponsor.recruits.push(member);
  members.push(member);
  return member;
}
