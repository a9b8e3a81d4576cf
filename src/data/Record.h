// Rows of the design tables: one plain struct for each table, named like it, with members named like those of the rows.
// What a row leaves out is 0 or empty.
#pragma once
#include "engine/Json.h"
